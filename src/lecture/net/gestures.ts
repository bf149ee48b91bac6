import { quietly } from '../../base/quietly';
import { netMap } from './data';
import { netClose, netOpen } from './selection';
import { net, size, stage } from './state';
import { netOverview, netPan, netZoomAt } from './view';

interface Spot {
  x: number;
  y: number;
}

/** The fingers on the stage, by pointer. */
const netPts = new Map<number, Spot>();
/** Distance of two fingers and the scale when they came together. */
let netPinch: { d: number; s: number } | null = null;
/** How far the press has moved, in pixels; a pinch is never a tap. */
let netMoved = 0;
let netDownPt: Spot = { x: 0, y: 0 };
let netTapT = 0;
let netLastTap = 0;

const TAP_MOVES = 7;
const TAP_MS = 420;
const DOUBLE_MS = 320;

export function netPt(event: MouseEvent): Spot {
  const corner = stage()?.getBoundingClientRect();
  return { x: event.clientX - (corner?.left ?? 0), y: event.clientY - (corner?.top ?? 0) };
}

/** The node nearest to a spot on the stage, if a finger there means it; else -1. */
export function netHit(px: number, py: number, reach?: number): number {
  const { s, tx, ty } = net.netV;
  const [x, y] = [(px - tx) / s, (py - ty) / s];
  let [found, least] = [-1, reach ?? Math.max(10, 15 / s)];
  for (const [index, node] of netMap().nodes.entries()) {
    const distance = Math.hypot(node.x - x, node.y - y);
    if (distance < least || (found < 0 && distance === least)) [found, least] = [index, distance];
  }
  return found;
}

export function netBind(): void {
  const box = stage();
  if (!box || box.dataset.bound) return;
  box.dataset.bound = '1';
  netPts.clear();
  netPinch = null;
  box.addEventListener('pointerdown', press);
  box.addEventListener('pointermove', move);
  box.addEventListener('pointerup', release);
  box.addEventListener('pointercancel', lift);
  box.addEventListener('wheel', turn, { passive: false });
  box.addEventListener('keydown', key);
  box.addEventListener('focus', nameAim);
}

/** The first two fingers: their distance and the spot between them. */
function pair() {
  const [a, b] = [...netPts].sort(([one], [other]) => one - other).map(([, spot]) => spot);
  return { d: Math.hypot(a!.x - b!.x, a!.y - b!.y), x: (a!.x + b!.x) / 2, y: (a!.y + b!.y) / 2 };
}

function press(event: PointerEvent): void {
  // Without it, a finger that leaves the stage is lost, nothing more.
  quietly(() => stage()?.setPointerCapture(event.pointerId));
  netDownPt = netPt(event);
  netPts.set(event.pointerId, netDownPt);
  netMoved = 0;
  netTapT = Date.now();
  if (netPts.size === 2) netPinch = { d: pair().d, s: net.netV.s };
}

function move(event: PointerEvent): void {
  const last = netPts.get(event.pointerId);
  if (!last) return;
  const now = netPt(event);
  netPts.set(event.pointerId, now);
  if (netPinch && netPts.size >= 2) {
    const { d, x, y } = pair();
    if (d <= 4) return;
    netZoomAt(x, y, (netPinch.s * d) / netPinch.d / net.netV.s);
    netMoved = 99;
    return;
  }
  const [dx, dy] = [now.x - last.x, now.y - last.y];
  const way = Math.abs(dx) + Math.abs(dy);
  if (way <= 0.1) return;
  netMoved += way;
  netPan(dx, dy);
}

/** Takes a finger off the stage; false for one that was never on it. */
function lift({ pointerId }: PointerEvent): boolean {
  quietly(() => stage()?.releasePointerCapture(pointerId));
  const known = netPts.delete(pointerId);
  if (netPts.size < 2) netPinch = null;
  return known;
}

function release(event: PointerEvent): void {
  if (!lift(event) || netMoved >= TAP_MOVES || Date.now() - netTapT >= TAP_MS) return;
  const { x, y } = netDownPt;
  const node = netHit(x, y);
  const again = Date.now() - netLastTap < DOUBLE_MS;
  netLastTap = Date.now();
  if (node >= 0) netOpen(node);
  else if (again) {
    netZoomAt(x, y, 1.7);
    netLastTap = 0;
  } else netClose();
}

const STEP = 1.18;

function turn(event: WheelEvent): void {
  event.preventDefault();
  const { x, y } = netPt(event);
  netZoomAt(x, y, event.deltaY < 0 ? STEP : 1 / STEP);
}

/** The node under the cross in the middle: enter opens it. */
function aim(): number {
  const { w, h } = size();
  return netHit(w / 2, h / 2, Number.POSITIVE_INFINITY);
}

/** Who steers by keys sees and hears what the cross has come to. */
function nameAim(): void {
  const name = document.getElementById('netAim');
  const title = netMap().nodes[aim()]?.t;
  if (name && title && name.textContent !== title) name.textContent = title;
}

const PAN = 60;

/** Arrows move the map, plus and minus zoom, enter opens the node under the cross. */
function key(event: KeyboardEvent): void {
  if (event.target !== stage() || event.ctrlKey || event.metaKey || event.altKey) return;
  const { w, h } = size();
  const [x, y] = [w / 2, h / 2];
  const keys: Record<string, () => void> = {
    ArrowLeft: () => netPan(PAN, 0),
    ArrowRight: () => netPan(-PAN, 0),
    ArrowUp: () => netPan(0, PAN),
    ArrowDown: () => netPan(0, -PAN),
    '+': () => netZoomAt(x, y, STEP),
    '=': () => netZoomAt(x, y, STEP),
    '-': () => netZoomAt(x, y, 1 / STEP),
    '0': netOverview,
    Enter: () => netOpen(aim()),
    Escape: netClose,
  };
  if (!Object.hasOwn(keys, event.key)) return;
  event.preventDefault();
  keys[event.key]!();
  nameAim();
}
