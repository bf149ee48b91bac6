import { coneNet } from '../../pieces/cone-net';
import { lineCircle } from '../../pieces/line-circle';
import { regularPolygon } from '../../pieces/polygon';
import { rotateFigure } from '../../pieces/rotation';
import { sector } from '../../pieces/sector';
import { triangleCircles, triangleKind } from '../../pieces/triangle-circles';
import { equals, num, type Point, type Side, scene } from '../../runtime';
import type { State, View } from '../../runtime/page';
import type { Values } from './state';

const R = 200;
const distance = (t: number) => Math.round(2 * R * t);
const sides = (t: number) => 3 + Math.round(21 * t);
const apex = (t: number) => [-3 + 6 * t, 3.2] as Point;
const FLAG: Point[] = [
  [1, 1],
  [4, 1],
  [3, 3],
];
const turn = (t: number) => `${Math.round(180 * t)}°`;

type Say = (state: State<Values>) => Side;

const compare = (d: number) => (d < R ? 'd < r' : d > R ? 'd > r' : 'd = r');

const line: Say = ({ t }) => [
  `d = ${distance(t)}，r = ${R}：${compare(distance(t))}`,
  '直线离圆心多远，决定它和圆有几个公共点。',
  'd < r 相交，d = r 相切，d > r 相离。',
];
const point: Say = ({ t }) => [
  `OP = ${distance(t)}，r = ${R}：${compare(distance(t)).replace('d', 'OP')}`,
  '点离圆心多远，决定它在圆内、圆上还是圆外。',
];
const triangle = (t: number) => [apex(t), [-2.4, 0], [2.4, 0]] as [Point, Point, Point];
const outer: Say = ({ t }) => [
  `${triangleKind(triangle(t))}：外心在${{ 锐: '三角形内', 直: '斜边中点', 钝: '三角形外' }[triangleKind(triangle(t))[0]]}`,
  '外心是两条中垂线的交点，到三个顶点一样远。',
];
const inner: Say = () => [
  '内心总在三角形内',
  '内心是两条角平分线的交点，到三条边一样远，这个距离就是内切圆的半径。',
];
const polygon: Say = ({ t }) => [
  `n = ${sides(t)}：周长 ÷ 直径 ${equals(sides(t) * Math.sin(Math.PI / sides(t)), 4)}`,
  '边越多，正多边形越贴近圆，这个比值越接近 π。',
];
const slice: Say = ({ t }) => [
  `n = ${Math.round(360 * t)}：弧长 = ${num(2 * Math.PI * t)}R`,
  '圆心角占周角几分之几，弧长就占周长几分之几。',
];
const cone: Say = () => ['弧长 = 底面周长 = 2πr', '侧面沿母线剪开，摊平是扇形：橙色的弧原来就是底面的圆。'];
const rotation: Say = ({ t }) => [
  `旋转了 ${turn(t)}`,
  '对应点到旋转中心一样远，每组对应点转过的角相等。',
  '转 180° 就是中心对称。',
];

const step = (hint: string, t: number, say: Say) => [hint, { t }, say] as const;

export const geometry: View<Values> = {
  label: '几何',
  steps: [
    step('直线离圆心近：两个公共点', 0.3, line),
    step('点到圆心的距离等于半径：点在圆上', 0.5, point),
    step('外接圆：拖橙点移动 A', 0.6, outer),
    step('内切圆：拖橙点移动 A', 0.6, inner),
    step('正六边形：中心角、半径、边心距', 3 / 21, polygon),
    step('扇形：弧长和面积跟着圆心角变', 1 / 3, slice),
    step('圆锥的侧面展开', 1, cone),
    step('三角形绕 O 旋转', 0.6, rotation),
  ],
  notes: '拖下面的橙点，图形跟着变。',
  slider: ['t', [0, 1], 0.01, '拖橙点', [0, 0.5, 1]],
  draw({ t, step: shown }, { area }) {
    const [x, y] = [area.x + area.w / 2, area.y + area.h / 2];
    const frame = { w: area.w, h: area.h };
    const figures = [
      () => lineCircle(scene, x, y, { radius: R, d: distance(t), angle: 250 }),
      () => lineCircle(scene, x, y, { radius: R, d: distance(t), target: 'point', angle: 20 }),
      () =>
        triangleCircles(scene, area.x, area.y, {
          ...frame,
          points: triangle(t),
          range: [-3.6, -1.5, 3.6, 5.6],
        }),
      () =>
        triangleCircles(scene, area.x, area.y, {
          ...frame,
          points: triangle(t),
          show: 'in',
          range: [-3.4, -0.5, 3.4, 3.7],
        }),
      () => regularPolygon(scene, x, y, { n: sides(t), radius: 230, highlight: 'apothem' }),
      () => sector(scene, x, y, { angle: 360 * t, radius: 230, highlight: 'arc' }),
      () => coneNet(scene, x - 120, area.y + area.h - 64, { t, unit: 105, highlight: 'arc' }),
      () =>
        rotateFigure(scene, area.x, area.y, {
          ...frame,
          points: FLAG,
          t,
          angle: 180,
          axes: { x: [-5, 5], grid: false },
          highlight: 'B',
        }),
    ];
    figures[shown]();
  },
};
