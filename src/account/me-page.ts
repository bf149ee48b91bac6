import { esc } from '../base/text';
import { APP_VER } from '../base/version';
import { act } from '../shell/act';
import { ARROW, button, link, titled } from '../shell/markup';
import { paint } from '../shell/paint';
import { authToast } from '../shell/toast';
import { aiPtsLow, aiPtsMeText } from './ai/points';
import { aiPermsSync } from './ai/status';
import { accountOnShow } from './auth-page';
import { jvUpdateBadge } from './notices/inbox';
import { jvHandleMsgs } from './notices/popups';
import { jvNetOff } from './server';
import { authIsAdmin, authToken, NO_SERVER, serverMode } from './session';
import { papersStay } from './sign-out';
import { clearLearnData, jvSyncLabel } from './sync';

/** One row of the page; without a tap it only tells something. */
interface Row {
  title: string;
  sub?: string;
  /** At the right: markup. */
  end?: string;
  tap?: string;
  /** The tap does its work here and leads nowhere. */
  stays?: true;
  warn?: true;
}

const BADGE = ' <span id="meMsgBadge" class="count" hidden>0</span>';

function row({ title, sub, end = '', tap, stays, warn }: Row): string {
  const inside = `${titled(title, sub)}<span class="end">${end}</span>`;
  if (!tap) return `<div class="row">${inside}</div>`;
  return `<button type="button" class="row ${warn ? 'warn' : ''}" onclick="${tap}">${inside}${stays ? '' : ARROW}</button>`;
}

const to = (hash: string) => act('goHash', hash);

const dataRow = (token: boolean): Row => ({
  title: '数据保存位置',
  end: token ? '本机 + 账号' : accountOnShow() ? '本机' : '本机（未登录）',
});

const serverRows = (): Row[] => [
  {
    title: 'AI 点数',
    sub: '剩余点数 · 消耗明细 · 发放记录',
    end: `<span class="${aiPtsLow() ? 'low' : ''}">${esc(aiPtsMeText())}</span>`,
    tap: to('#/aipoints'),
  },
  {
    title: '多设备进度同步',
    sub: '单词 · 英语短文 · 已学 · 我的题库',
    end: `<span id="jvSyncTxt" data-offline>${esc(jvSyncLabel())}</span>`,
    tap: act('jvSyncNow'),
    stays: true,
  },
];

const SERVICES: Row[] = [
  { title: '公共题库', sub: '服务器上的题目 · 可直接做', tap: to('#/pubbank') },
  { title: `消息${BADGE}`, sub: '管理员通知 · 账号提醒', tap: to('#/msg') },
  { title: '意见反馈', sub: '问题反馈 · 功能建议 · 可上传图片', tap: to('#/feedback') },
];

/** On a device without a server none of them leads anywhere. */
const withoutServer = ({ title }: Row): Row => ({ title, sub: NO_SERVER });

const ADMIN: Row[] = [
  { title: '管理后台', sub: '用户 · 公告 · 站内消息 · 公共题库', tap: act('jvOpenAdmin') },
  { title: 'AI 设置', sub: '服务器 AI 状态 · 仅管理员', tap: to('#/ai') },
  { title: '邀请码', sub: '发给同学，一人一个', tap: to('#/codes') },
];

const CLEAR: Row = { title: '清空学习记录', tap: act('meClear'), warn: true };
const SIGN_OUT: Row = { title: '退出登录', tap: act('authOut'), warn: true };
const ABOUT: Row[] = [
  {
    title: '检查更新',
    sub: serverMode() ? '检查网页修复与安装包更新' : '这台设备没有连服务器，查不了',
    end: `v${APP_VER}`,
    tap: act('jvUpdateCheck', true),
  },
  { title: '关于 Orvessa', end: `v${APP_VER}` },
];

function accountBlock(): string {
  const account = accountOnShow();
  if (!account) {
    return `<div class="card who"><span class="avatar" aria-hidden="true"></span><div class="txt"><b>未登录</b>
      <small>进度只保存在这台设备上；登录后可使用账号、消息与云端数据</small></div>
      ${button('用邀请码注册 / 登录', to('#/auth'))}</div>`;
  }
  const { id, nick = '', role } = account;
  const initial = ([...nick][0] ?? 'O').toUpperCase();
  return `<div class="card who"><span class="avatar" aria-hidden="true">${esc(initial)}</span><div class="txt">
    <b>${esc(nick)}${role === 'admin' ? ' <span class="tag">管理员</span>' : ''}</b>
    ${link(`${esc(id)} <span class="mut">复制</span>`, act('authCopyText', id))}</div></div>`;
}

export function renderMe(): void {
  const token = Boolean(authToken());
  const rows = [
    dataRow(token),
    ...(token ? serverRows() : []),
    ...(serverMode() ? SERVICES : SERVICES.map(withoutServer)),
    ...(authIsAdmin() ? ADMIN : []),
    CLEAR,
    ...(accountOnShow() ? [SIGN_OUT] : []),
    ...ABOUT,
  ];
  const note = token
    ? `学习记录仍保存在本机；${jvNetOff() ? '现在离线，联网后再同步到账号' : '账号、公告与站内消息已连接服务器'}。`
    : `学习记录只保存在这台设备上${serverMode() ? '；登录后可使用账号、消息与云端数据' : '，用这台设备的人共用一份'}。`;
  paint(
    'p-me',
    `<header class="hdr"><h1 tabindex="-1">我的</h1></header>${accountBlock()}
    <div class="card rows me">${rows.map(row).join('')}</div><p class="hint">${note}</p>`,
  );
  jvUpdateBadge();
  if (token) setTimeout(refreshCounts, 30);
}

function refreshCounts(): void {
  void jvHandleMsgs(false);
  void aiPermsSync();
}

export function meClear(): void {
  const more = authToken()
    ? '。\n\n清空的只是这台设备：账号里存着的那份不动，下次同步会回到这里，题库也在内；只有题库和智能体里的对错没有同步，回不来'
    : serverMode()
      ? ''
      : '。\n\n用这台设备的人共用这份记录：清空的是所有人的，找不回来';
  const papers = papersStay();
  const question = `清空本机学习记录？已学进度、英语单词与进度、题库都会清掉，账号保留${more}`;
  if (!confirm(question + (papers && `。\n\n${papers}`))) return;
  clearLearnData();
  renderMe();
  authToast('本机学习记录已清空');
}
