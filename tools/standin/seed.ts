import { design } from './design';
import { choices, paperFor, questionsFor } from './questions';
import { addAccount, emptyState, type State } from './state';
import { story } from './story';

const HOUR = 3_600_000;

/** A small school to walk through by hand. Every password is "abc123". */
export function seededState(): State {
  const state = emptyState();
  const now = Date.now();
  addAccount(state, { id: 'jv-LAXS-2345', nick: '林老师', role: 'admin', unlimited: true });
  const pupil = addAccount(state, { id: 'jv-XUES-2345', nick: '小雨', email: 'xiaoyu@example.com' });
  const low = addAccount(state, { id: 'jv-DENG-2345', nick: '阿灯', balance: 3.2, perms: { tutor: true } });

  state.invites = [
    { code: '24681357', used: false },
    { code: '13572468', used: false },
    { code: '86427531', used: true, nick: pupil.nick },
  ];
  state.notices = [
    {
      id: 1,
      title: '周五晚上维护',
      body: '周五 22:00 到 22:30 服务器维护。\n这半小时里本地学习照常，进度之后自动同步。',
      created_at: now - 20 * HOUR,
      pinned: true,
      min_sec: 3,
    },
    {
      id: 2,
      title: '新增 12 篇四级短文',
      body: '在英语首页把词库换成「四级」就能看到。',
      created_at: now - 90 * HOUR,
    },
  ];
  state.messages.set(pupil.id, [
    { id: 11, title: '点数已到账', body: '本月的 20 点已经发到你的账号。', created_at: now - 2 * HOUR },
    {
      id: 10,
      title: '反馈已处理',
      body: '你说的那道题，答案已经改成 C。',
      created_at: now - 50 * HOUR,
      read_at: now - 49 * HOUR,
    },
  ]);
  state.messages.set(low.id, [
    { id: 12, title: '点数快用完了', body: '还剩 3.2 点。', created_at: now - HOUR },
  ]);
  state.ledger.set(pupil.id, [{ delta: 20, ts: now - 2 * HOUR, note: '每月发放' }]);
  state.usage.set(pupil.id, [
    { feat: 'tutor', ts: now - HOUR, tokens: 812, points: 0.4, cached: false },
    { feat: 'quiz', ts: now - 3 * HOUR, tokens: 0, points: 0, cached: true },
  ]);
  state.feedback.set(pupil.id, [
    {
      body: '第 3 题的答案好像不对',
      ts: now - 60 * HOUR,
      imgs: [],
      seen: true,
      reply: '对，已经改好了，谢谢。',
      reply_at: now - 51 * HOUR,
    },
  ]);

  state.ai.otherwise = {
    tutor: {
      content:
        '先看符号：$a<b$ 两边同乘 $-2$，不等号要**掉头**，得到 $-2a>-2b$。拿 $a=1$、$b=3$ 代进去试试。',
      points: 0.4,
      tokens: 640,
    },
    quiz: { content: questionsFor, points: 1.2, tokens: 2100 },
    paper: { content: paperFor, points: 1, tokens: 1800 },
    design: { content: JSON.stringify(design), points: 1.6, tokens: 3000 },
    en: { content: JSON.stringify(story), points: 1.5, tokens: 2600 },
  };
  state.stories = [{ ...story, id: 'AI英语-202603070905-1a47e9.json', band: 'gen', len: 'mid' }];
  state.bank = {
    files: [{ name: '不等式入门' }],
    items: choices.map((item, i) => ({
      ...item,
      id: `s${i}`,
      file: '不等式入门',
      stage: '初中',
      type: '单选',
      kp: '不等式',
    })),
  };
  return state;
}
