import { randomBytes } from 'node:crypto';
import { type Account, addAccount, of, type State } from './state';

type Body = Record<string, unknown>;

interface Request {
  state: State;
  /** The account of the bearer token; a call that needs one is never reached without it. */
  me: Account;
  token: string;
  body: Body;
  /** What follows the call's own path, decoded. */
  rest: string;
  query: URLSearchParams;
}

/** A refusal with its status and a sentence for the user. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

interface Call {
  /** Who may call: everybody, signed-in accounts, or administrators only. */
  for: 'all' | 'users' | 'admins';
  run: (request: Request) => object;
}

const text = (value: unknown): string => (typeof value === 'string' ? value : '');
const sameId = (a: string, b: string) => a.toLowerCase() === b.toLowerCase();

function signIn(account: Account): string {
  const token = randomBytes(16).toString('hex');
  account.tokens.push(token);
  return token;
}

function freeId(state: State): string {
  const letters = '23456789ABCDEFGHJKMNPQRSTUVWXYZ';
  const four = () => Array.from(randomBytes(4), (byte) => letters[byte % letters.length]).join('');
  const id = `jv-${four()}-${four()}`;
  return state.accounts.some((account) => account.id === id) ? freeId(state) : id;
}

function register({ state, body }: Request): object {
  const first = state.accounts.length === 0;
  const code = text(body.code);
  const invite = state.invites.find((each) => each.code === code && !each.used);
  if (!invite && !(first && code === ''))
    throw new Refusal(400, code ? '邀请码不存在或已被使用' : '请填写邀请码');
  const wanted = text(body.id);
  if (state.accounts.some(({ id }) => sameId(id, wanted)))
    throw new Refusal(400, '这个 ID 已经有人用了，换一个');

  const account = addAccount(state, {
    id: wanted || freeId(state),
    nick: text(body.nick),
    email: text(body.email),
    pw: text(body.pw),
    role: first ? 'admin' : 'user',
    unlimited: first,
  });
  if (invite) Object.assign(invite, { used: true, nick: account.nick });
  return { id: account.id, nick: account.nick, role: account.role, token: signIn(account) };
}

function login({ state, body }: Request): object {
  const account = state.accounts.find(({ id }) => sameId(id, text(body.id)));
  if (!account || account.pw !== body.pw) throw new Refusal(400, '身份 ID 或密码不对，请重新输入');
  const { id, nick, email, role } = account;
  return { id, nick, email, role, token: signIn(account) };
}

function chat({ state, me, body }: Request): object {
  const feat = text(body.feat);
  if (!me.perms[feat] && me.role !== 'admin')
    throw new Refusal(403, '这项 AI 功能还没向你开放，请联系管理员开通');
  const key = text(body.cacheKey);
  const earlier = state.ai.cache && key ? state.ai.cached.get(key) : undefined;
  const answer =
    earlier === undefined ? (state.ai.answers.shift() ?? state.ai.otherwise[feat]) : { content: earlier };
  if (!answer) throw new Refusal(503, 'AI 服务暂时不可用，请稍后再试');

  const { points = 0, tokens = 0 } = answer;
  const [instructions] = Array.isArray(body.messages) ? (body.messages as Body[]) : [];
  const content =
    typeof answer.content === 'string' ? answer.content : answer.content(text(instructions?.content));
  if (key) state.ai.cached.set(key, content);
  if (!me.unlimited) me.balance -= points;
  const cached = earlier !== undefined;
  of(state.usage, me, () => []).unshift({ feat, ts: Date.now(), tokens, points, cached });
  return { choices: [{ message: { role: 'assistant', content } }], ...(cached && { jv_cache: true }) };
}

function usage({ state, me, query }: Request): object {
  const items = of(state.usage, me, () => []);
  const now = new Date();
  const monthStart = new Date(now.getFullYear(), now.getMonth()).getTime();
  const month = { points: 0, reqs: 0, tokens: 0 };
  for (const item of items.filter(({ ts }) => ts >= monthStart)) {
    month.points += item.points;
    month.tokens += item.tokens;
    month.reqs++;
  }
  return {
    unlimited: me.unlimited,
    balance: me.balance,
    month,
    items: items.slice(0, Number(query.get('limit')) || 40),
    ledger: of(state.ledger, me, () => []),
  };
}

function markRead({ state, me, body }: Request): object {
  const ids = Array.isArray(body.ids) ? body.ids : [];
  for (const message of of(state.messages, me, () => [])) {
    if (ids.includes(message.id)) message.read_at ||= Date.now();
  }
  return {};
}

function sendFeedback({ state, me, body }: Request): object {
  const imgs = Array.isArray(body.imgs) ? body.imgs.map(String) : [];
  if ((!text(body.body).trim() && !imgs.length) || imgs.length > 3)
    throw new Refusal(400, '请写下反馈内容，图片最多 3 张');
  of(state.feedback, me, () => []).unshift({ body: text(body.body), ts: Date.now(), imgs });
  return {};
}

function uploadQuestions({ state, body }: Request): object {
  const name = text(body.name);
  const { items, type } = (body.content ?? {}) as Body;
  if (!name || !Array.isArray(items)) throw new Refusal(400, '题目文件的格式不对');
  const { bank } = state;
  bank.files = [...bank.files.filter((file) => file.name !== name), { name }];
  const added = items.map((item: Body, i) => ({ type, ...item, id: `${name}#${i}`, file: name }));
  bank.items = [...bank.items.filter((item) => item.file !== name), ...added];
  return {};
}

function uploadStory({ state, body }: Request): object {
  const name = text(body.name);
  const story = body.content as Body | undefined;
  if (!name || !Array.isArray(story?.paras)) throw new Refusal(400, '短文文件的格式不对');
  const others = state.stories.filter(({ id }) => id !== name);
  state.stories = [{ ...story, id: name, publishedAt: Date.now() }, ...others];
  return {};
}

const messages = ({ state, me }: Request) => {
  const items = of(state.messages, me, () => []);
  return { items, unread: items.filter(({ read_at }) => !read_at).length };
};

/** Method and path; a path that ends in a slash takes what follows as its argument. */
export const CALLS: Record<string, Call> = {
  'POST /api/auth/register': { for: 'all', run: register },
  'POST /api/auth/login': { for: 'all', run: login },
  'POST /api/auth/logout': {
    for: 'users',
    run: ({ me, token }) => {
      me.tokens = me.tokens.filter((each) => each !== token);
      return {};
    },
  },
  'GET /api/health': { for: 'all', run: ({ state }) => ({ users: state.accounts.length }) },
  'GET /api/me': { for: 'users', run: ({ me: { id, nick, role } }) => ({ id, nick, role }) },
  'GET /api/invites': { for: 'admins', run: ({ state }) => ({ items: state.invites }) },
  'GET /api/kv': {
    for: 'users',
    run: ({ state, me }) => ({ items: [...of(state.kv, me, () => new Map()).keys()].map((k) => ({ k })) }),
  },
  'GET /api/kv/': {
    for: 'users',
    run: ({ state, me, rest }) => ({ v: of(state.kv, me, () => new Map()).get(rest) ?? null }),
  },
  'PUT /api/kv/': {
    for: 'users',
    run: ({ state, me, rest, body }) => {
      if (!('v' in body)) throw new Refusal(400, '没有要保存的内容');
      of(state.kv, me, () => new Map()).set(rest, body.v);
      return {};
    },
  },
  'GET /api/notice': { for: 'all', run: ({ state }) => ({ items: state.notices }) },
  'GET /api/msg': { for: 'users', run: messages },
  'POST /api/msg/read': { for: 'users', run: markRead },
  'GET /api/app/web/latest': { for: 'all', run: ({ state }) => ({ ...state.updates.web }) },
  'GET /api/app/latest': { for: 'all', run: ({ state }) => ({ ...state.updates.app }) },
  'GET /api/ai/status': {
    for: 'users',
    run: ({ state, me: { perms, balance, unlimited } }) => {
      const { configured, model } = state.ai;
      return { perms, points: { balance, unlimited }, configured, model };
    },
  },
  'POST /api/ai/chat': { for: 'users', run: chat },
  'GET /api/ai/my-usage': { for: 'users', run: usage },
  'POST /api/feedback': { for: 'users', run: sendFeedback },
  'GET /api/feedback/mine': {
    for: 'users',
    run: ({ state, me }) => ({
      items: of(state.feedback, me, () => []).map((item) => ({ ...item, imgs: item.imgs.length })),
    }),
  },
  'GET /api/bank': { for: 'all', run: ({ state }) => ({ ...state.bank }) },
  'POST /api/bank/ai-upload': { for: 'users', run: uploadQuestions },
  'POST /api/admin/bank': { for: 'admins', run: uploadQuestions },
  'GET /api/enbank': { for: 'users', run: ({ state }) => ({ items: state.stories }) },
  'POST /api/enbank/ai-upload': { for: 'users', run: uploadStory },
};
