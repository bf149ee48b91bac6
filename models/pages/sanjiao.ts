import {
  type Area,
  type AxesFrame,
  arrowhead,
  axes,
  BLUE,
  clamp,
  directionOf,
  dotXY,
  FAINT,
  fitBox,
  fmt,
  GEO_RAD,
  GREEN,
  GUIDE,
  geoAt,
  geoMod,
  geoName,
  geoPin,
  geoReserve,
  geoRing,
  geoSeg,
  type Maps,
  mark,
  nw,
  ORANGE,
  type Point,
  page,
  placeLabel,
  placeTick,
  plot,
  type Space,
  scene,
  sector,
  seg,
  snapTo,
  ticksUp,
  unitPoint,
  WHITE,
} from '../runtime';
import { drawHelix, helixDegrees, helixPoint } from './sanjiao/helix';

const ORANGE_WASH = '#fe752d24';

/** The two functions that the page traces, each with its five key points. */
const SINE = {
  name: 'sin θ',
  of: Math.sin,
  color: BLUE,
  role: 'subject',
  five: [0, 1, 0, -1, 0],
} as const;
const COSINE = {
  name: 'cos θ',
  of: Math.cos,
  color: GREEN,
  role: 'cat-3',
  five: [1, 0, -1, 0, 1],
} as const;
const QUARTERS = ['0', 'π/2', 'π', '3π/2', '2π'];

const fiveText = ({ five }: typeof SINE | typeof COSINE) =>
  five.map((y, i) => nw(`(${QUARTERS[i]}, ${fmt(y)})`)).join('、');

/** The unit circle on the stage, by centre and radius. */
const circleMaps = (cx: number, cy: number, r: number): Maps => ({
  X: (x) => cx + r * x,
  Y: (y) => cy - r * y,
});

const ring = (x: number, y: number, r: number) => dotXY(x, y, r, 'none', BLUE, 5);

/** θ as a sector, with the radius to P and P itself. */
function drawAngle({ X, Y }: Maps, degrees: number, size: number): void {
  const r = X(1) - X(0);
  if (degrees > 0) sector(X(0), Y(0), size * r, 0, degrees, ORANGE_WASH, ORANGE, 4);
  ring(X(0), Y(0), r);
  const [c, s] = unitPoint(degrees);
  seg(X(0), Y(0), X(c), Y(s), ORANGE, 5);
}

/** P and its handle, and the space in which names keep clear of them, the circle and the frame. */
function drawP(frame: AxesFrame, area: Area, { X, Y }: Maps, degrees: number): Space {
  const O: Point = [X(0), Y(0)];
  const P = geoAt(O, X(1) - X(0), degrees);
  const S: Space = { boxes: frame.boxes, curves: frame.curves, area };
  dotXY(...P, 12, ORANGE);
  geoRing(S, O, X(1) - X(0));
  geoSeg(S, O, P);
  geoReserve(S, P, 24);
  geoPin(scene, S, geoAt(P, 48, degrees), 'P', [0, 0], { over: true });
  return S;
}

function drawUnitCircle(area: Area, degrees: number): Maps {
  const side = Math.min(area.w, area.h) - 56;
  const box = [area.x + (area.w - side) / 2, area.y + (area.h - side) / 2, side, side] as const;
  const L = fitBox(box, [-1.5, -1.5, 1.5, 1.5], { pad: 0 });
  const { X, Y } = L;
  const [c, s] = unitPoint(degrees);
  const frame = axes(scene, L, { step: 1, grid: false, x: [-1.5, 1.4], y: [-1.4, 1.35] });
  // The numbers stand outside the circle, clear of P wherever it goes.
  for (const tick of frame.ticks) {
    const { axis, v } = tick;
    if (axis === 'x') placeTick(tick, [X(v) + 34 * v, Y(0) + 40, v > 0 ? 'start' : 'end']);
    else placeTick(tick, [X(0) - 14, Y(v) + (v > 0 ? -34 : 54), 'end']);
  }
  drawAngle(L, degrees, 0.33);
  ticksUp(frame);
  const [O, H, P]: Point[] = [
    [X(0), Y(0)],
    [X(c), Y(0)],
    [X(c), Y(s)],
  ];
  seg(...O, ...H, GREEN, 9);
  seg(...H, ...P, BLUE, 9);
  const S = drawP(frame, area, L, degrees);
  geoSeg(S, H, P);
  const r = 0.33 * L.unit;
  geoRing(S, O, r, 0, degrees);
  // Each keeps its side all the way round, and OP passes under it.
  const name = (at: Point, text: string, offset: Point, color: string) =>
    geoPin(scene, S, at, text, offset, { over: true, color });
  if (Math.abs(s) > 0.1) name([X(c), Y(s / 2)], 'sin θ', [14, 0], BLUE);
  if (Math.abs(c) > 0.12) name([X(c / 2), Y(0)], 'cos θ', [0, 26], GREEN);
  // In a wide angle it stays near the start of the arc, while P goes on.
  if (degrees > 10) name(geoAt(O, r + 20, clamp(degrees / 2, 9, 25)), 'θ', [0, 0], ORANGE);
  return L;
}

/** The circle on the left carries its height over to the curve on the right. */
function drawWave(area: Area, degrees: number, wave: typeof SINE | typeof COSINE, keyPoints: boolean): Maps {
  const gap = Math.round(0.03 * area.w);
  const r = Math.round(Math.min(0.185 * area.w, area.h / 2 - 46));
  const cx = area.x + 20 + r;
  const left = cx + r + 42 + gap;
  const high = area.h / 2 / r;
  const L = fitBox([left, area.y, area.x + area.w - left, area.h], [0, -high, 2 * Math.PI, high], {
    pad: 0,
    stretch: true,
  });
  const cy = L.Y(0);
  const circle = circleMaps(cx, cy, r);
  const th = degrees * GEO_RAD;
  const [c, s] = unitPoint(degrees);
  const value = wave.of(th);
  const Q: Point = [L.X(th), L.Y(value)];
  const cosine = wave === COSINE;

  if (th > 0) seg(cosine ? cx : circle.X(c), Q[1], ...Q, FAINT, 3, '10 8');
  // The axes reach a little further than the curve: their names need the room.
  const reach = { x: [0, 2.08 * Math.PI], y: [-1.15, 1.5] } as const;
  const frame = axes(scene, L, { ...reach, labels: 'pi', step: [Math.PI / 2, 1] });
  seg(cx - r - 16, cy, cx + r + 30, cy, GUIDE, 3);
  arrowhead(cx + r + 34, cy, 0);
  seg(cx, cy + r + 18, cx, cy - r - 30, GUIDE, 3);
  arrowhead(cx, cy - r - 34, 90);

  drawAngle(circle, degrees, 0.3);
  if (cosine) {
    seg(circle.X(c), cy, circle.X(c), circle.Y(s), FAINT, 3);
    const from = c >= 0 ? 0 : 180;
    if (Math.abs(c) > 0.06) sector(cx, cy, r * Math.abs(c), from, from + 90, 'none', GREEN, 3, '8 7');
    seg(cx, cy, circle.X(c), cy, GREEN, 9);
  } else {
    seg(circle.X(c), cy, circle.X(c), circle.Y(s), BLUE, 9);
  }

  plot(scene, frame, wave.of, { color: wave.role, focus: false, cls: 'bd-dim' });
  if (th > 0) {
    plot(scene, frame, wave.of, { color: wave.role, domain: [0, th] });
    dotXY(...Q, 11, ORANGE, WHITE, 3);
  }
  const S = drawP(frame, area, circle, degrees);
  if (th > 0 && !keyPoints) {
    geoReserve(S, Q, 8);
    geoName(scene, S, Q, wave.name, value >= 0 ? 90 : -90, 16, { color: wave.color });
  }
  if (keyPoints) {
    wave.five.forEach((height, i) => {
      const label = `(${QUARTERS[i]}, ${fmt(height)})`;
      // The cosine's zeros are too close for both labels in one row, on a narrow board the sine's too.
      const raised = cosine && i === 3;
      const lowered = !cosine && i === 2 && L.X(Math.PI) - L.X(0) < 260;
      const { at } = mark(scene, frame, [(i * Math.PI) / 2, height], {
        color: wave.role,
        open: true,
        label: raised || lowered ? false : label,
        prefer: ['n', 's', 'ne', 'nw', 'se', 'sw'],
      })!;
      if (raised) placeLabel(scene, frame, [at[0] + 20, at[1] - 46], label, ['nw'], 14);
      if (lowered) placeLabel(scene, frame, [at[0] + 20, at[1] + 46], label, ['sw'], 14);
    });
  }
  return circle;
}

const placeOn = (circle: Maps, degrees: number) => [circle, ...unitPoint(degrees)] as const;

/** The helix is turned and dragged in the area that it was last drawn in. */
let helixArea: Area;

export default page({
  title: '单位圆与三角函数',
  init: { deg: 60, yaw: 22, pitch: 14 },
  readings: [
    [
      ['r-th', 'θ', ({ deg }) => `${deg}°`, 'orange'],
      ['r-sin', 'sin θ', ({ deg }) => fmt(unitPoint(deg)[1], 2), 'blue'],
      ['r-cos', 'cos θ', ({ deg }) => fmt(unitPoint(deg)[0], 2), 'green'],
    ],
  ],
  handles: {
    P: [
      'observe',
      (x, y, s) => ({
        deg: s.view === 3 ? helixDegrees(helixArea, s, x, y) : snapTo(directionOf(x, y), 5),
      }),
    ],
  },
  views: [
    {
      label: '单位圆',
      about: ['正弦函数与余弦函数'],
      steps: [
        [
          '拖圆上的 P 点，转一圈',
          {},
          [
            `P 的坐标是<br>${nw('(cos θ, sin θ)')}`,
            'P 在单位圆上，OP = 1。它的横坐标就是 cos θ，纵坐标就是 sin θ。',
            '角 α 的终边交单位圆于 P(x, y)，就规定 sin α = y，cos α = x。',
          ],
        ],
        [
          '看两条彩色线段：谁量 sin，谁量 cos',
          {},
          [
            `蓝色竖线量 ${nw('sin θ')}<br>绿色横线量 ${nw('cos θ')}`,
            'P 到 x 轴的距离是 |sin θ|，垂足到 O 的距离是 |cos θ|。正负号管方向：上正下负，右正左负。',
            'θ 转到哪儿，|sin θ| 和 |cos θ| 都不超过 1；每转 360°，两个值重来一遍。',
          ],
        ],
      ],
      notes: '拖 P 点沿单位圆转（每格 5°）；圆上的点 P 永远在圆上。',
      draw(s, { area, h }) {
        h.P.at(...placeOn(drawUnitCircle(area, s.deg), s.deg));
      },
    },
    {
      label: '正弦曲线',
      about: ['正弦函数', '正弦函数、余弦函数的图象和性质', '函数 y=Asin(ωx+φ) 的图象'],
      steps: [
        [
          '拖 P 点，右边同步描出正弦曲线',
          {},
          [
            `圆上点的高度<br>就是 ${nw('sin θ')}`,
            '虚线把 P 的高度平着搬到右边。θ 从 0 走到 360°，描出来的就是 y = sin x。',
            'y = sin x（x ∈ R）的图象叫正弦曲线，周期是 2π。',
          ],
        ],
        [
          '看五个关键点：最高、零点、最低',
          {},
          [
            `五点定形：<br>${nw('0、π/2、π、3π/2、2π')}`,
            '从左到右：零点、最高点、零点、最低点、零点，用一条光滑的曲线连起来。',
            `[0, 2π] 上的五个点：${fiveText(SINE)}。`,
          ],
        ],
      ],
      notes: '圆的半径 = 右边纵轴 1 个单位长；虚线把 P 的高度搬到曲线上。',
      draw(s, { area, h }) {
        h.P.at(...placeOn(drawWave(area, s.deg, SINE, s.step === 1), s.deg));
      },
    },
    {
      label: '余弦曲线',
      about: ['余弦函数'],
      steps: [
        [
          '拖 P 点，右边同步描出余弦曲线',
          {},
          [
            `把余弦线立到竖轴上<br>高度就是 ${nw('cos θ')}`,
            '余弦线先转到竖轴上量出高度，再平着搬到右边。θ 从 0 走到 360°，描出来的就是 y = cos x。',
            'y = cos x（x ∈ R）的图象叫余弦曲线，周期是 2π。',
          ],
        ],
        [
          '看五个关键点：最高、零点、最低',
          {},
          [
            `五点定形：<br>${nw('0、π/2、π、3π/2、2π')}`,
            '从左到右：最高点、零点、最低点、零点、最高点，用一条光滑的曲线连起来。',
            `[0, 2π] 上的五个点：${fiveText(COSINE)}。`,
          ],
        ],
      ],
      notes: '绿色虚线把余弦线转到竖轴量高度，再水平搬到右边曲线的对应点。',
      draw(s, { area, h }) {
        h.P.at(...placeOn(drawWave(area, s.deg, COSINE, s.step === 1), s.deg));
      },
    },
    {
      label: '螺旋线',
      steps: [
        [
          '拖 P 点：点沿螺旋往右走，两副影子同时画',
          {},
          [
            `一个点，三个坐标<br>${nw('(θ, sin θ, cos θ)')}`,
            'P 沿 θ 轴往前走，在墙上升到 sin θ，在地面上伸到 cos θ。往前走 2π，正好绕 θ 轴一圈。',
            'θ 从 0 到 2π，P 绕完一圈：高低和前后都回到原来，所以周期是 2π。',
          ],
        ],
        [
          '看两条虚线：同一个点向两面投影',
          {},
          [
            `向墙投出 ${nw('sin θ')}，<br>向地面投出 ${nw('cos θ')}`,
            'P 沿斜的虚线落到墙上，得 (θ, sin θ)；沿竖的虚线落到地面，得 (θ, cos θ)。',
            '一条螺旋，两副影子：墙上是 y = sin x，地上是 y = cos x。',
          ],
        ],
      ],
      notes: '三根轴：θ 向右，sin 向上，cos 斜向左下；在空白处拖动可以旋转。',
      onTurn: (dx, dy, { yaw, pitch }) => ({
        yaw: geoMod(yaw + 0.32 * dx),
        pitch: clamp(pitch + 0.28 * dy, -70, 70),
      }),
      draw(s, { area, h }) {
        helixArea = area;
        drawHelix(area, s, s.deg, s.step === 1);
        h.P.at(...helixPoint(area, s, s.deg));
      },
    },
  ],
});
