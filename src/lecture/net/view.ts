import { NET_W, netMap } from './data';
import { netLabels } from './labels';
import { type NetView, net, size, stage } from './state';

const SMALLEST = 0.3;
const LARGEST = 2.8;
const LARGEST_FIT = 1.05;

/** Shows the map where the view says. Measures come first: one read after a write would lay the page out anew. */
export function netApply(): void {
  const box = stage();
  const map = document.getElementById('netG');
  if (!box || !map) return;
  const { s, tx, ty } = net.netV;
  netLabels();
  map.setAttribute('transform', `translate(${tx} ${ty}) scale(${s})`);
  box.classList.toggle('zoomed', s > LARGEST_FIT);
}

/** Keeps a map larger than the stage from leaving a gap, and a smaller one in the middle. */
export function netClamp(): void {
  const { s, tx, ty } = net.netV;
  const { w, h } = size();
  const within = (at: number, length: number, room: number) =>
    length <= room ? (room - length) / 2 : Math.min(0, Math.max(room - length, at));
  net.netV = { s, tx: within(tx, NET_W * s, w), ty: within(ty, netMap().height * s, h) };
}

export function moveTo(view: NetView): void {
  net.netV = view;
  netClamp();
  netApply();
}

/** The map as wide as the stage. A page that is drawn before it is shown has no size yet. */
export function netFit(): void {
  const w = size().w || 360;
  const s = Math.min(w / NET_W, LARGEST_FIT);
  net.netV = { s, tx: (w - NET_W * s) / 2, ty: 0 };
  if (size().w) netClamp();
  netApply();
}

/** The whole map, however small. */
export function netOverview(): void {
  const { w, h } = size();
  if (!w || !h) return;
  const s = Math.min(w / NET_W, h / netMap().height);
  net.netV = { s, tx: (w - NET_W * s) / 2, ty: (h - netMap().height * s) / 2 };
  netApply();
}

/** Zooms by a factor; what lies under (cx, cy) stays there. */
export function netZoomAt(cx: number, cy: number, factor: number): void {
  const { s, tx, ty } = net.netV;
  const next = Math.min(LARGEST, Math.max(SMALLEST, s * factor));
  const k = next / s;
  moveTo({ s: next, tx: cx - (cx - tx) * k, ty: cy - (cy - ty) * k });
}

export function netPan(dx: number, dy: number): void {
  const { s, tx, ty } = net.netV;
  moveTo({ s, tx: tx + dx, ty: ty + dy });
}

/** Brings a point of the map to the middle of the stage's width, at a part of its height. */
export function bring(x: number, y: number, atLeast: number, part: number): void {
  const s = Math.max(atLeast, net.netV.s);
  const { w, h } = size();
  moveTo({ s, tx: w / 2 - x * s, ty: part * h - y * s });
}
