/** What the stand-in for the app's server remembers. Tests read and change it freely. */
export interface Account {
  id: string;
  nick: string;
  email: string;
  pw: string;
  role: 'user' | 'admin';
  tokens: string[];
  /** AI features that are open to the account. */
  perms: Record<string, boolean>;
  balance: number;
  unlimited: boolean;
}

export interface Invite {
  code: string;
  used: boolean;
  nick?: string;
}

export interface Notice {
  id: number | string;
  title: string;
  body: string;
  created_at: number | string;
  pinned?: boolean;
  min_sec?: number;
}

interface Message extends Omit<Notice, 'pinned' | 'min_sec'> {
  read_at?: number | string | null;
}

export interface Answer {
  /** A text, or what makes one of the instructions that came with the request. */
  content: string | ((instructions: string) => string);
  points?: number;
  tokens?: number;
}

export interface Usage {
  feat: string;
  ts: number;
  tokens: number;
  points: number;
  cached: boolean;
}

interface Feedback {
  body: string;
  ts: number;
  imgs: string[];
  seen?: boolean;
  reply?: string;
  reply_at?: number;
}

interface LoggedRequest {
  method: string;
  path: string;
  token: string;
  body: unknown;
}

type ByAccount<T> = Map<string, T>;
type Item = Record<string, unknown>;

export interface State {
  accounts: Account[];
  invites: Invite[];
  kv: ByAccount<Map<string, unknown>>;
  notices: Notice[];
  messages: ByAccount<Message[]>;
  updates: { web: Item | null; app: Item | null };
  ai: {
    configured: boolean;
    model: string;
    /** Each request takes the next one. */
    answers: Answer[];
    /** What a feature answers when none is waiting. */
    otherwise: Record<string, Answer>;
    /** Hand out an earlier answer for the same `cacheKey`, free of charge. */
    cache: boolean;
    cached: Map<string, string>;
  };
  usage: ByAccount<Usage[]>;
  ledger: ByAccount<{ delta: number; ts: number; note: string }[]>;
  feedback: ByAccount<Feedback[]>;
  bank: { items: Item[]; files: { name: string }[] };
  stories: Item[];
  requests: LoggedRequest[];
}

export const emptyState = (): State => ({
  accounts: [],
  invites: [],
  kv: new Map(),
  notices: [],
  messages: new Map(),
  updates: { web: null, app: null },
  ai: { configured: true, model: 'stand-in', answers: [], otherwise: {}, cache: false, cached: new Map() },
  usage: new Map(),
  ledger: new Map(),
  feedback: new Map(),
  bank: { items: [], files: [] },
  stories: [],
  requests: [],
});

/** An account's part of a table; made on first use. */
export function of<T>(table: ByAccount<T>, account: Account, empty: () => T): T {
  const found = table.get(account.id) ?? empty();
  table.set(account.id, found);
  return found;
}

/** Adds an account that can do everything, unless told otherwise. */
export function addAccount(state: State, given: Partial<Account> & { id: string }): Account {
  const account: Account = {
    nick: given.id,
    email: '',
    pw: 'abc123',
    role: 'user',
    tokens: [],
    perms: { quiz: true, paper: true, tutor: true, en: true, design: true },
    balance: 20,
    unlimited: false,
    ...given,
  };
  state.accounts.push(account);
  return account;
}
