import { own } from '../../base/shape';

/** A reply with a failure status, as the AI service or the app itself sent it. */
export interface Refusal {
  status: number;
  /** The service's own reason; empty when the reply names none. */
  reason: string;
  /** The whole reply, when it is plain text. */
  text: string;
}

interface AiFeature {
  /** As the points ledger shows it. */
  name: string;
  /** How long the app waits for the reply to begin, and then for it to end. */
  ms: number;
  temperature: number;
  /** The answer is JSON text; otherwise it is read by people. */
  json: boolean;
  /** For a configuration that names none. */
  model: string;
  /** A request that got no reply at all is sent once more. */
  again?: true;
  /** What a relay is asked for; other features always go to the provider. */
  relay?: 'quiz' | 'design';
  /** What the learner reads when the time is up. */
  late: string;
  /** What the learner reads when the reply broke off. */
  cutOff?: string;
  refused?: (refusal: Refusal) => string;
}

const withReason = (status: string, mark: string, reason: string) =>
  reason ? status + mark + reason : status;

/** What the app asks an AI for. The keys are the server's: it grants and charges each of them. */
const AI_FEATURES = {
  quiz: {
    name: 'AI 出题',
    ms: 50_000,
    temperature: 0.4,
    json: true,
    model: 'deepseek-flash',
    again: true,
    relay: 'quiz',
    late: '超时了（50 秒没回），点少一点或再试',
  },
  paper: {
    name: 'AI 组卷 · 补题',
    ms: 60_000,
    temperature: 0.4,
    json: true,
    model: 'deepseek-flash',
    again: true,
    relay: 'quiz',
    late: '超时了（60 秒没回），再点一次',
  },
  tutor: {
    name: 'AI 提问 · 答疑',
    ms: 35_000,
    temperature: 0.3,
    json: false,
    model: 'deepseek-chat',
    late: '超时了，再试一次',
    refused: ({ status, reason }) => reason || `HTTP ${status}`,
  },
  en: {
    name: 'AI 英语短文',
    ms: 80_000,
    temperature: 0.55,
    json: true,
    model: 'deepseek-chat',
    late: '超时了（80 秒没回），再点一次试试',
    cutOff: '网络没通，检查一下网络再试',
    refused: ({ status, reason }) => withReason(`AI 请求失败（HTTP ${status}）`, '：', reason.slice(0, 60)),
  },
  design: {
    name: 'AI 教学设计',
    ms: 90_000,
    temperature: 0.5,
    json: true,
    model: 'deepseek-chat',
    again: true,
    relay: 'design',
    late: '超时了（90 秒没回），再点一次',
  },
} satisfies Record<string, AiFeature>;

export type AiFeatureKey = keyof typeof AI_FEATURES;

const CUT_OFF = '网络没通（信号断了或被挡住了），检查一下网络再点一次';
const refused = ({ status, reason, text }: Refusal) =>
  withReason(`HTTP ${status}`, ' · ', (reason || text).slice(0, 70));

export const aiFeature = (key: AiFeatureKey) => ({
  cutOff: CUT_OFF,
  refused,
  ...(AI_FEATURES[key] as AiFeature),
});

/** Granted and charged by the server, but asked for by no page. */
const NAMES_ONLY: Record<string, string> = { explain: 'AI 再讲一遍' };

export function aiPtsFeatName(key: unknown): string {
  if (!key) return 'AI';
  const name = String(key);
  return own<AiFeature>(AI_FEATURES, name)?.name ?? own(NAMES_ONLY, name) ?? name;
}
