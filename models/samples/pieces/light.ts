/** A pupil draws the reflected ray; the bar over the lamp locks it or moves it to the other side. */

import { reading } from '../../pieces/covers';
import { drawRay, type Ray } from '../../pieces/ray';
import { toolbar } from '../../pieces/toolbar';
import {
  type Area,
  directionOf,
  num,
  type Point,
  type Side,
  scene,
  sketch,
  snapTo,
  svg,
  unitPoint,
} from '../../runtime';
import type { Live, PageHandle, State } from '../../runtime/page';
import type { Values } from './state';

/** The point where the light meets the mirror, and how far away the lamp is. */
const placeOf = ({ x, y, w, h }: Area): Point => [x + w / 2, y + 0.62 * h];
const REACH = 330;

let incidence: Point = [0, 0];

/** The end of a ray that leaves the mirror at an angle to the normal, to the left where it is positive. */
const rayEnd = (angle: number): Point => {
  const [right, up] = unitPoint(90 + angle);
  return [incidence[0] + REACH * right, incidence[1] - REACH * up];
};

/** The lamp moves round the point where its light meets the mirror, unless it is locked. */
export const moveLamp = (x: number, y: number, { locked }: Values): Partial<Values> =>
  locked
    ? {}
    : { light: snapTo(directionOf(x - incidence[0], incidence[1] - y) - 90, 5, -80, 80), drawn: null };

/** Whether the ray was drawn as the light goes. */
const isRight = ({ light, drawn }: Values) =>
  !!drawn?.done && drawn.onPoint && drawn.side * light >= 0 && Math.abs(drawn.angle - Math.abs(light)) <= 3;

export const lightStep = [
  '从入射点画出反射光线',
  { light: 40, drawn: null },
  (values: Values): Side => {
    const { light, drawn } = values;
    if (!drawn) return ['反射光线往哪边走？', '从镜面上的黑点往外画一笔。'];
    const { angle, side, onPoint, done } = drawn;
    const size = `你画的角是 ${angle}°`;
    if (!done) return [size, '松手就知道对不对。'];
    if (!onPoint) return ['光线要从入射点出发', '从镜面上的黑点往外画。'];
    if (side * light < 0) return [`${size}，画到了入射光线那边`, '反射光线和入射光线分在法线两侧。'];
    if (isRight(values)) return [`${size}：对`, '反射角等于入射角。点问号，看准确的度数。'];
    return [`${size}，入射角是 ${Math.abs(light)}°`, '两个角都从法线量起，要一样大。'];
  },
] as const;

export function drawLight({ light, drawn }: State<Values>, area: Area, lamp: PageHandle): void {
  incidence = placeOf(area);
  const [x, y] = incidence;
  const g = sketch(area);
  g.line([x - 360, y], [x + 360, y], 'ink', { width: 8 });
  g.line([x, y], [x, y - 360], 'guide', { width: 3, dash: true });
  g.name([x, y - 360], '法线', 0);
  g.arrow(rayEnd(light), [x, y], 'blue');
  if (drawn?.onPoint) g.arrow([x, y], rayEnd(-drawn.side * drawn.angle), 'orange');
  g.dot([x, y]);
  lamp.at(...rayEnd(light));
  const steep = Math.abs(light) >= 70 ? { state: '快贴着镜面了', alert: true } : {};
  reading(scene, x, y + 70, { name: '入射角', value: `${num(Math.abs(light))}°`, ...steep });
  const answer = { value: `${num(Math.abs(light))}°`, cover: 'reflection', covered: true };
  reading(scene, x, y + 140, { name: '反射角', ...answer });
}

export function setUpLight(page: Live<Values>, lamp: PageHandle, isShown: () => boolean): () => void {
  const keep = ({ angle, side, onPoint }: Ray, done: boolean) =>
    page.change({ drawn: { angle, side, onPoint, done } });
  const ray = drawRay(svg, {
    onMove: (stroke) => keep(stroke, false),
    onDone: (stroke) => (stroke ? keep(stroke, true) : page.change({ drawn: null })),
  });
  const stage = document.querySelector<HTMLElement>('.bd-stage')!;
  const actions = [
    { name: 'locked', label: '锁定', toggle: true },
    { name: 'mirror', label: '换到另一边' },
  ];
  const bar = toolbar(stage, actions, (name, locked = false) => {
    const { light } = page.state;
    page.change(name === 'locked' ? { locked } : { light: -light, drawn: null });
  });
  lamp.el.addEventListener('click', () => bar.show(lamp.el));
  return () => {
    // Once it is right, touches reach the readings again.
    ray.on(isShown() && !isRight(page.state));
    ray.at(incidence, [0, -1]);
    if (isShown()) bar.place();
    else bar.hide();
  };
}
