import { asMaps } from '../../base/shape';
import { esc } from '../../base/text';
import { titled } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { meHead, retryCard, signInCard, stateCard, stillOn } from '../page-parts';
import { jvApi, jvNetOff, sameSession } from '../server';
import { aiPtsFmt } from '../server-dates';
import { authToken } from '../session';
import { aiPtsFeatName } from './features';
import { LOW, numberOf, toTenth } from './points';

interface Usage {
  ok?: boolean;
  msg?: string;
  unlimited?: boolean;
  balance?: unknown;
  month?: { points?: unknown; reqs?: unknown; tokens?: unknown } | null;
  items?: unknown;
  ledger?: unknown;
}
interface Item {
  feat?: unknown;
  ts?: unknown;
  tokens?: unknown;
  points?: unknown;
  cached?: boolean;
}
interface Grant {
  delta?: unknown;
  ts?: unknown;
  note?: unknown;
}

const draw = (content: string): void => paint('p-aipoints', `${meHead('AI 点数')}${content}`);

export async function renderAiPoints(): Promise<void> {
  const token = authToken();
  if (!token) {
    draw(signInCard('登录后才能查看点数。'));
    return;
  }
  if (jvNetOff()) {
    draw(retryCard('当前已断网，点数明细要联网才能看。连上网络后点刷新。'));
    return;
  }
  draw(stateCard('正在读取…'));
  const content = await readUsage().catch(({ message }: Error) =>
    retryCard(jvNetOff() ? '当前已断网，连上网络后再看。' : message),
  );
  if (sameSession(token) && stillOn('aipoints')) draw(content);
}

async function readUsage(): Promise<string> {
  const response = await jvApi('/api/ai/my-usage?limit=40');
  const usage: Usage | null = await response.json().catch(() => null);
  if (!usage?.ok) throw new Error(usage?.msg || '读取失败');
  return `<div class="hub"><div>${balanceCard(usage)}${usage.unlimited ? '' : howToGet()}${monthCard(usage)}</div>
    <div>${itemsCard(usage)}${ledgerCard(usage)}
    ${usage.unlimited ? '' : '<p class="hint">点数记在服务器上，换手机登录也是同一个余额。用完就不能再用 AI，找管理员补充即可。</p>'}</div></div>`;
}

function balanceCard({ unlimited, balance, month }: Usage): string {
  const left = numberOf(balance);
  const used = `本月已用 ${numberOf(month?.points)} 点，共 ${numberOf(month?.reqs)} 次调用。`;
  const [figure, note] = unlimited
    ? ['不限', '管理员不扣点数，只记录用量。']
    : [`${left} 点`, `1 点约 1000 tokens。${used}`];
  const low = !unlimited && left <= LOW;
  return `<div class="card"><p class="lab">当前余额</p><p class="figure ${low ? 'low' : ''}">${figure}</p>
    <p class="note">${note}</p></div>`;
}

const howToGet = () =>
  `<div class="card"><p class="lab">怎么获得</p><p>点数由管理员发放，<b>暂时无法自行获取</b>。需要更多点数请联系管理员，说明身份 ID 和用途即可。本地学习内容（精讲、例题、练习）不受点数影响。</p></div>`;

const row = (title: string, sub: string, end: string) =>
  `<div class="row">${titled(title, sub)}<span class="end">${end}</span></div>`;
const list = (label: string, rows: string[]) =>
  `<div class="card list"><p class="lab">${label}</p>${rows.join('')}</div>`;

function monthCard({ month }: Usage): string {
  if (!month) return '';
  return list('本月用量', [
    row('调用次数', '', `${numberOf(month.reqs)} 次`),
    row('消耗点数', '', `${toTenth(month.points)} 点`),
    row('tokens', '', String(numberOf(month.tokens))),
  ]);
}

function itemsCard(usage: Usage): string {
  const items: Item[] = asMaps(usage.items);
  if (!items.length)
    return '<div class="card"><p class="lab">最近消耗</p><p class="note">还没有用过 AI，用过之后这里会有记录。</p></div>';
  const rows = items.map(({ feat, ts, tokens, points, cached }) => {
    const facts = [aiPtsFmt(ts), `${numberOf(tokens)} tokens`].filter(Boolean).join(' · ');
    const cost = cached
      ? '<span class="mut">复用（不扣点）</span>'
      : `<span class="low">${toTenth(points)} 点</span>`;
    return row(esc(aiPtsFeatName(feat)), facts, cost);
  });
  return list('最近消耗', rows);
}

function ledgerCard(usage: Usage): string {
  const ledger: Grant[] = asMaps(usage.ledger);
  if (!ledger.length) return '';
  const rows = ledger.map(({ delta, ts, note }) => {
    const points = numberOf(delta);
    const given = points > 0;
    const facts = [aiPtsFmt(ts), note ? esc(note) : ''].filter(Boolean).join(' · ');
    const title = given ? `发放 +${points} 点` : `扣回 ${Math.abs(points)} 点`;
    return row(title, facts, `<span class="${given ? 'good' : 'bad'}">${given ? '+' : ''}${points}</span>`);
  });
  return list('发放记录', rows);
}
