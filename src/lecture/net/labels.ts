import { esc } from '../../base/text';
import { ems } from '../../stepper/kit/svg';
import { type NetNode, netMap } from './data';
import { type NetView, neighbours, net, size } from './state';

interface Label {
  node: NetNode;
  /** Centre and top. */
  x: number;
  y: number;
  w: number;
}

const HEIGHT = 19;
const GAP = 3;
const PLACES = 6;
const FONT = 12;

/** Titles of mixed letters are narrower than the first estimate, a few long ones wider than its limit. */
const widthOf = (title: string) =>
  Math.max(Math.min(190, 11.6 * [...title].length + 14), ems(title) * FONT + 10);

const apart = (a: Label, b: Label) =>
  Math.abs(a.x - b.x) > (a.w + b.w) / 2 + 2 || Math.abs(a.y - b.y) > HEIGHT + 2;

/**
 * Places a label below each node, the first one first. One that would cover another steps down, and is left
 * out when six steps don't help.
 */
function placeLabels(nodes: readonly NetNode[], view: NetView, w: number, h: number): Label[] {
  const placed: Label[] = [];
  for (const [order, node] of nodes.entries()) {
    const label = { node, x: view.tx + node.x * view.s, y: 0, w: widthOf(node.t) };
    const top = view.ty + node.y * view.s + (node.deep ? 10.5 : 7.4) * view.s + 3;
    if (label.x < -60 || label.x > w + 60 || top < -26 || top > h + 20) continue;
    // The selected node's own title stays whole as long as the node is in view.
    if (!order && label.x >= 0 && label.x <= w)
      label.x = Math.max(label.w / 2 + 4, Math.min(w - label.w / 2 - 4, label.x));
    if (order && (label.x - label.w / 2 < 6 || label.x + label.w / 2 > w - 6)) continue;
    const places = Array.from({ length: PLACES }, (_, k) => top + k * (HEIGHT + GAP));
    const free = places.find((y) => placed.every((other) => apart({ ...label, y }, other)));
    if (free === undefined || free + HEIGHT > h) continue;
    placed.push({ ...label, y: free });
  }
  return placed;
}

/** Names the selected node and its neighbours. */
export function netLabels(): void {
  const layer = document.getElementById('netLabs');
  if (!layer) return;
  const { netSel, netV } = net;
  if (netSel < 0) {
    layer.replaceChildren();
    return;
  }
  const { w, h } = size();
  const nodes = [netSel, ...neighbours(netSel)].map((index) => netMap().nodes[index]!);
  layer.innerHTML = placeLabels(nodes, netV, w, h)
    .map(
      ({ node, x, y }) =>
        `<span class="${node === nodes[0] ? 'main' : ''}" style="left:${x.toFixed(1)}px;top:${y.toFixed(1)}px">${esc(node.t)}</span>`,
    )
    .join('');
}
