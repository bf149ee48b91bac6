import { own } from '../../base/shape';

interface AiFeature {
  /** As the points ledger shows it. */
  name: string;
  /** How long the app waits for the reply to begin. */
  ms: number;
  temperature: number;
  /** The answer is JSON text; otherwise it is read by people. */
  json: boolean;
  /** For a configuration that names none. */
  model?: string;
}

/** What the app asks an AI for. The keys are the server's: it grants and charges each of them. */
export const AI_FEATURES = {
  quiz: { name: 'AI 出题', ms: 50_000, temperature: 0.4, json: true },
  paper: { name: 'AI 组卷 · 补题', ms: 60_000, temperature: 0.4, json: true },
  tutor: { name: 'AI 提问 · 答疑', ms: 35_000, temperature: 0.3, json: false, model: 'deepseek-chat' },
  en: { name: 'AI 英语短文', ms: 80_000, temperature: 0.55, json: true },
  design: { name: 'AI 教学设计', ms: 90_000, temperature: 0.5, json: true, model: 'deepseek-chat' },
} satisfies Record<string, AiFeature>;

export type AiFeatureKey = keyof typeof AI_FEATURES;

/** Granted and charged by the server, but asked for by no page. */
const NAMES_ONLY: Record<string, string> = { explain: 'AI 再讲一遍' };

export function aiPtsFeatName(key: unknown): string {
  if (!key) return 'AI';
  const name = String(key);
  return own<AiFeature>(AI_FEATURES, name)?.name ?? own(NAMES_ONLY, name) ?? name;
}
