import { own } from '../../base/shape';
import { words } from '../../catalogue/markup';
import { masteryLine, type PointProgress, uniRec } from '../../catalogue/progress';
import { act, drawnBy } from '../../shell/act';
import { button, dotted, pageHead, segment } from '../../shell/markup';
import { setFrom } from '../../shell/origin';
import { closeOverlay, openSheet } from '../../shell/overlay';
import { paint } from '../../shell/paint';
import { bullet, card, pill, pills } from '../markup';
import { GRAPHS } from './data';
import { arrive, clearMarks, curGraph, gAdj, graph } from './state';

/** The address has led here. */
export function openGraph(from = ''): void {
  arrive(from);
  renderGraph();
}

export function renderGraph(): void {
  const { title, sub, cap, rows, gaps, nodes, how } = curGraph();
  const lineage = rows.map(
    (row, i) =>
      `<div class="gr-row">${row.map(gNodeHtml).join('')}</div><div class="gr-lines">${(gaps[i] ?? []).map(gLineHtml).join('')}</div>`,
  );
  const unwritten = Object.values(nodes).some(({ ph }) => ph)
    ? '<span>虚线卡：这一节点还没建，点了进占位页</span>'
    : '';
  const back = graph.gFrom ? `#/uni/${graph.gFrom}` : '#/chapter';
  const clear = graph.gFocus ? pills(pill('取消高亮', act('graphClear'))) : '';
  paint(
    'p-graph',
    `${pageHead('知识血缘', act('goHash', back), clear)}
    <div class="seg gr-subjects">${Object.keys(GRAPHS).map(subject).join('')}</div>
    <p class="kp-sub">${title} · ${sub}</p>
    ${card(
      cap,
      `<div class="gr${graph.gFocus ? ' focused' : ''}">${lineage.join('')}</div>
      <p class="gr-legend"><span><i class="done-dot"></i>已学</span>${unwritten}<span>点节点弹卡，连线同时亮起</span></p>`,
    )}
    ${card('怎么看', `<p>${how}<br>点一个节点，和它相连的线会亮、其余会淡下去，下面弹出它的关系卡。</p>`, 'tinted')}
    <p class="hint">每个科目的图谱各自独立，互不混在一起；节点位置目前是手工摆的，一屏够看</p>`,
  );
  showSheet();
}

function subject(key: string): string {
  const { name, cap } = GRAPHS[key]!;
  const text = `${name}<small>${dotted(cap.replace(/(\d) /g, '$1&nbsp;'))}</small>`;
  return segment(text, key === graph.gBook, act('graphSetBook', key));
}

const mastery = (progress: PointProgress) => `<span class="nb">${masteryLine(progress)}</span>`;

function gNodeHtml(id: string): string {
  const { t, s, ph } = curGraph().nodes[id]!;
  const { gFocus } = graph;
  const progress = uniRec(id);
  const far = gFocus !== null && gFocus !== id && !gAdj(gFocus, id);
  const looks = [ph && 'soon-node', gFocus === id && 'on', far && 'far'].filter(Boolean).join(' ');
  return `<button type="button" class="gr-node ${looks}" onclick="${act('graphPick', id)}"><b>${words(t)}${
    progress.done ? ' <i class="done-dot" role="img" aria-label="已学"></i>' : ''
  }${gFocus === id ? ' <span class="tag">当前</span>' : ''}</b><small class="note">${s}${progress.done ? ` · ${mastery(progress)}` : ''}</small></button>`;
}

function gLineHtml(index: number): string {
  const { a, b, l } = curGraph().edges[index]!;
  const lit = graph.gFocus !== null && [a, b].includes(graph.gFocus);
  return `<p class="gr-line${lit ? ' lit' : ''}">${l}</p>`;
}

function showSheet(): void {
  const id = graph.gSheet;
  const { name, nodes, edges } = curGraph();
  const node = id === null ? undefined : own(nodes, id);
  if (id === null || !node) {
    closeOverlay('graphSheet');
    return;
  }
  const progress = uniRec(id);
  const relations = edges
    .filter(({ a, b }) => a === id || b === id)
    .map(({ a, b, l }) => bullet(`${l} → ${words(nodes[a === id ? b : a]!.t)}`));
  openSheet({
    id: 'graphSheet',
    label: node.t,
    markup: `<h2>${words(node.t)}</h2><p class="note">${name} · ${node.s} · ${progress.done ? `已学 · ${mastery(progress)}` : '未学'}</p>
      <div class="gr-relations">${relations.join('')}</div>
      <div class="pair">${button('只看关系', act('graphSheetClose'), 'ghost')}${button('进这一节', act('graphEnter', node.to))}</div>`,
    dismiss: graphActions.graphSheetClose,
  });
}

const drawn = drawnBy(renderGraph);

export const graphActions = {
  graphEnter: (hash: string): void => {
    setFrom('知识血缘');
    location.hash = hash;
  },
  graphSetBook: drawn((book: string) => {
    graph.gBook = book;
    clearMarks();
  }),
  graphPick: drawn((id: string) => {
    graph.gFocus = graph.gFocus === id ? null : id;
    graph.gSheet = id;
  }),
  graphSheetClose: drawn(() => {
    graph.gSheet = null;
  }),
  graphClear: drawn(clearMarks),
};
