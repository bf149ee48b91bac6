import { esc } from '../../base/text';
import { readProgress, uniGet } from '../../catalogue/progress';
import { act } from '../../shell/act';
import { cameBy } from '../../shell/backstack';
import { pageHead } from '../../shell/markup';
import { arrived } from '../../shell/router';
import { pill, pills } from '../markup';
import { NET_STAR, NET_W, type NetChapter, type NetNode, netMap } from './data';
import { netBind } from './gestures';
import { netDim, netOnlyNode } from './selection';
import { type NetView, net, stage } from './state';
import { moveTo, netApply, netFit } from './view';

export function renderNet(focus = ''): void {
  const section = document.getElementById('p-net');
  if (!section) return;
  // Who comes back finds the map as she left it.
  const left = cameBy() === 'back' && stage() ? { view: net.netV, selected: net.netSel } : undefined;
  net.netSel = -1;
  section.innerHTML = `${pageHead('知识网', act('jvBack', '#/chapter'), buttons())}
    <p class="kp-sub">数学分析 · 全书 16 章 · <b>${netMap().nodes.length}</b> 个点 · <b>${netMap().nodes.filter(({ deep }) => deep).length}</b> 枚金星</p>
    <div id="netChips" class="net-chips strip">${netMap().chapters.map(chip).join('')}</div>
    <div id="netStage" class="net-stage" tabindex="0" role="application"
      aria-label="知识网地图。方向键移动，加减号缩放，回车打开正中的点"><svg id="netSvg"></svg>
      <div id="netCtx" hidden></div><div id="netLabs" aria-hidden="true"></div>
      <p class="net-hint touch">轻点节点看标题 · 双指放大看结构</p><p class="net-hint mouse">点节点看标题 · 滚轮放大看结构</p>
      <p class="net-hint keys">方向键移动 · ＋ − 缩放 · 回车打开 <b id="netAim" role="status">十字处的点</b></p></div>
    <p class="net-legend"><span><i class="star">✦</i>精讲金星</span><span><i class="quick"></i>速览</span>
      <span><i class="learned"></i>已学</span>
      <span><i class="thread"></i>前后脉络</span><span><i class="use"></i>前置依赖（点开看）</span></p>`;
  netBuild();
  netFit();
  netBind();
  const index = netMap().index.get(focus);
  // The stage has its size once the section is on screen.
  if (left) void arrived().then(() => comeBackTo(left));
  else if (index !== undefined) void arrived().then(() => netOnlyNode(index));
  else if (innerWidth >= 720) void arrived().then(netFit);
}

function comeBackTo({ view, selected }: { view: NetView; selected: number }): void {
  moveTo(view);
  net.netSel = selected;
  netDim();
}

const buttons = () =>
  pills(pill('全景', act('netOverview')), pill('金星', act('netToggleGold'), 'id="netGoldBtn"'));

const chip = ({ n, name }: NetChapter) =>
  `<button type="button" class="chip" data-ch="${n}" onclick="${act('netJumpCh', n)}"><i>${n}</i>${esc(name)}</button>`;

/** Draws the map. It is built once a visit: panning and zooming only move it. */
export function netBuild(): void {
  const svg = document.getElementById('netSvg');
  if (!svg) return;
  const records = uniGet();
  const links = netMap().links.map(({ a, b, k }) => {
    const [from, to] = [netMap().nodes[a]!, netMap().nodes[b]!];
    return `<line class="nl k${k}" data-a="${a}" data-b="${b}" x1="${from.x}" y1="${from.y}" x2="${to.x}" y2="${to.y}"/>`;
  });
  const badges = netMap().chapters.map(({ n, x, y, r }) => {
    const [cx, top] = [(x - 0.72 * r - 6).toFixed(1), y - 0.72 * r];
    return `<g class="nb-ch"><circle cx="${cx}" cy="${(top - 2).toFixed(1)}" r="9.4"/><text x="${cx}" y="${(top + 2).toFixed(1)}">${n}</text></g>`;
  });
  const split = `<g class="net-split"><line x1="14" y1="${netMap().split}" x2="${NET_W - 14}" y2="${netMap().split}" stroke-dasharray="6 5"/></g>`;
  const nodes = netMap().nodes.map((node) => nodeMark(node, readProgress(records[node.id]).done));
  svg.innerHTML = `<defs><radialGradient id="nGold"><stop offset="0" stop-color="var(--gold-wash)"/><stop offset="1" stop-color="var(--gold)"/></radialGradient></defs>
    <g id="netG">${links.join('')}${badges.join('')}${split}${nodes.join('')}</g>`;
  netApply();
  netDim();
  showGold();
}

function nodeMark({ x, y, deep }: NetNode, learned: boolean): string {
  const ring = learned ? `<circle class="ring" r="${deep ? 11 : 6.4}"/>` : '';
  const mark = deep
    ? `<circle class="halo" r="8.4"/><path d="${NET_STAR}" fill="url(#nGold)"/>`
    : '<circle class="dot" r="3.1"/>';
  return `<g class="nn${deep ? ' deep' : ''}${learned ? ' learned' : ''}" transform="translate(${x} ${y})">${mark}${ring}</g>`;
}

export function netToggleGold(): void {
  net.netGoldOnly = !net.netGoldOnly;
  showGold();
}

function showGold(): void {
  const { netGoldOnly } = net;
  document.getElementById('netG')?.classList.toggle('gold-only', netGoldOnly);
  const button = document.getElementById('netGoldBtn');
  button?.classList.toggle('on', netGoldOnly);
  button?.setAttribute('aria-pressed', String(netGoldOnly));
}
