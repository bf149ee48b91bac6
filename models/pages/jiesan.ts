import {
  type Area,
  BLUE,
  BLUE_PALE,
  equals,
  fitBox,
  GEO_RAD,
  GUIDE,
  geoMix,
  geoRight,
  INK,
  markAngle,
  nameAngle,
  num,
  ORANGE,
  ORANGE_TEXT,
  type Point,
  page,
  poly,
  type Side,
  scene,
  seg,
  sketch,
  snapTo,
  tx,
  unitPoint,
} from '../runtime';

const HYPOTENUSE = 5;
/** Distances go to its near edge. */
const TOWER = { x: 10, height: 6, width: 0.64 };

/** The angle at which the tower's top is seen from this far. */
const elevation = (distance: number) => Math.atan(TOWER.height / distance) / GEO_RAD;

/** Room for the formula above the figure and the note below it. */
const between = ({ x, y, w, h }: Area, bottom: number): Area => ({ x, y: y + 60, w, h: h - 60 - bottom });
const formula = ({ x, y }: Area, text: string) => tx(x + 24, y + 46, text, 'start', 'name');

export default page({
  title: '解三角形 · 直角与仰角',
  init: { deg: 37, d: 6 },
  readings: [
    [
      ['r-ang', '∠A', ({ deg }) => `${deg}°`],
      ['r-sin', 'sin A', ({ deg }) => num(unitPoint(deg)[1]), 'emphasis'],
      ['r-cos', 'cos A', ({ deg }) => num(unitPoint(deg)[0])],
    ],
    [
      ['r-d', '距离 d', ({ d }) => num(d)],
      ['r-al', '仰角 α', ({ d }) => `${num(elevation(d))}°`, 'emphasis'],
      ['r-h', '塔高 h', () => num(TOWER.height)],
    ],
  ],
  handles: {
    B: [
      'observe',
      (_, y) => {
        const sine = snapTo(y / HYPOTENUSE, 0, Math.sin(25 * GEO_RAD), Math.sin(70 * GEO_RAD));
        return { deg: snapTo(Math.asin(sine) / GEO_RAD, 1) };
      },
    ],
    P: ['observe', (x) => ({ d: snapTo(TOWER.x - x, 0.5, 2, 10) })],
  },
  views: [
    {
      label: '直角三角形',
      dragged: ['', '∠A 越大，对边 a 越长'],
      steps: [
        ['拖 B 点：看 ∠A 与 sin A', { deg: 37 }, solved],
        ['∠A = 30°：a = c·sin A', { deg: 30 }, solved],
      ],
      notes: '斜边 c = 5 固定；拖 B 点沿竖直方向滑动改 ∠A（25° 到 70°，一次 1°），a、b 随之变化。',
      draw({ deg, step }, { area, h }) {
        const L = fitBox(between(area, 60), [-0.7, -0.7, 5.6, 5.1], { pad: 16 });
        const [cos, sin] = unitPoint(deg);
        const [a, b] = [HYPOTENUSE * sin, HYPOTENUSE * cos];
        const at = (x: number, y: number): Point => [L.X(x), L.Y(y)];
        const [A, B, C] = [at(b, 0), at(0, a), at(0, 0)];
        const s = sketch(area);
        s.line(at(-0.5, 0), at(5.6, 0), GUIDE, { width: 2 });
        s.line(at(0, -0.5), at(0, 5.1), GUIDE, { width: 2 });
        const corners: Point[] = [
          [0, 0],
          [b, 0],
          [0, a],
        ];
        poly(L, corners, BLUE_PALE);
        s.line(C, A, BLUE);
        s.line(C, B, BLUE);
        s.line(A, B, BLUE);
        geoRight(scene, C, [1, 0], [0, -1], 26, 'bd-main bd-subject bd-thin', s.S);
        markAngle(s, A, B, C, 60, ORANGE);
        s.name(A, 'A', 300);
        s.name(B, 'B', 180);
        s.name(C, 'C', 225);
        s.name(geoMix(C, B, 0.5), 'a', 180);
        s.name(geoMix(C, A, 0.5), 'b', 270);
        s.name(geoMix(A, B, 0.5), 'c = 5', 45);
        nameAngle(s, A, B, C, 60, `A = ${deg}°`, { color: ORANGE_TEXT });
        h.B.at(L, 0, a);

        const ratios = 'sin A = a/c，cos A = b/c，tan A = a/b';
        formula(area, step ? `c = 5，∠A = ${deg}° ⟹ a ${equals(a)}，b ${equals(b)}` : ratios);
      },
    },
    {
      label: '仰角 · 测塔高',
      about: ['俯角'],
      dragged: ['', '站远站近，算出的塔高都是 6'],
      steps: [
        ['拖 P：离塔越近仰角越大', { d: 6 }, depression],
        ['d = 8：α ≈ 36.9°，h = 6', { d: 8 }, depression],
      ],
      notes: '塔高 h = 6 固定；拖橙色点 P 沿地面移动（一次 0.5，距离 2 到 10），视线与水平线夹角就是仰角 α。',
      draw({ d, step }, { area, h }) {
        const L = fitBox(between(area, 160), [-0.4, 0, 12.5, 6], { pad: 30 });
        const { x, height, width } = TOWER;
        const at = (u: number, v: number): Point => [L.X(u), L.Y(v)];
        const [P, foot, top] = [at(x - d, 0), at(x, 0), at(x, height)];
        const tan = height / d;
        const s = sketch(area);
        const tower: Point[] = [
          [x, 0],
          [x + width, 0],
          [x + width, height],
          [x, height],
        ];
        poly(L, tower, BLUE_PALE, BLUE, 3);
        s.line(at(-0.4, 0), at(11.4, 0), INK, { width: 4 });
        s.line(P, top, ORANGE, { width: 4, dash: true });
        s.line(P, foot, ORANGE, { width: 4 });
        s.line(foot, top, 'none');
        markAngle(s, P, top, foot, 58, ORANGE);
        const y = P[1] + 56;
        s.line([P[0], y], [foot[0], y], GUIDE, { width: 3 });
        for (const [end] of [P, foot]) seg(end, y - 10, end, y + 10, GUIDE);
        s.name([(P[0] + foot[0]) / 2, y], `d = ${num(d)}`, 270);
        s.name(at(x + width, height / 2), 'h = 6', 0);
        s.name(P, 'P', 135);
        // The angle lies above the ground, and so does its size.
        s.S.boxes.push([area.x, P[1], area.x + area.w, y], [...top, L.X(x + width), foot[1]]);
        const size = `α ${equals(elevation(d))}°`;
        // Near the tower, the angle has no room for its size.
        if (foot[0] - P[0] < 290) s.name(P, size, 170, 'orange', 36);
        else nameAngle(s, P, top, foot, 58, size, { color: ORANGE_TEXT });
        h.P.at(L, x - d, 0);

        const ratio = 'tan α = 塔高 ÷ 水平距离';
        // A rounded tangent gives the height only nearly.
        const product = `${num(d)} × ${num(tan)} ${equals(tan)[0]} 6`;
        formula(area, step ? `h = d · tan α = ${product}` : ratio);
      },
    },
  ],
});

function solved({ deg, step }: { deg: number; step: number }): Side {
  const [cos, sin] = unitPoint(deg);
  const [a, b] = [HYPOTENUSE * sin, HYPOTENUSE * cos];
  const ratios = 'sin A = a/c，cos A = b/c，tan A = a/b';
  const sides: Side[] = [
    [
      ratios,
      `∠A 变大，对边 a 变长，邻边 b 变短。只要 ∠A 是 ${deg}°，就有 a/c ${equals(sin)}，b/c ${equals(cos)}，三角形画多大都一样。`,
      '锐角三角函数：sin A 是对边比斜边，cos A 是邻边比斜边，tan A 是对边比邻边。',
    ],
    [
      '已知斜边和一锐角，求其余两边',
      `c = 5，∠A = ${deg}°：a = c·sin A ${equals(a)}，b = c·cos A ${equals(b)}。`,
      '解直角三角形：除直角外，再知道两个元素，其中至少一个是边，就能求出其余的边和角。',
    ],
  ];
  return sides[step];
}

function depression({ d, step }: { d: number; step: number }): Side {
  const tan = TOWER.height / d;
  const ratio = 'tan α = 塔高 ÷ 水平距离';
  const product = `${num(d)} × ${num(tan)} ${equals(tan)[0]} 6`;
  const sides: Side[] = [
    [
      ratio,
      `现在 d = ${num(d)}，α ${equals(elevation(d))}°。走远，视线放平，α 变小；走近，α 变大。塔还是那么高：h = d·tan α = 6。`,
      '视线在水平线上方时，它和水平线的夹角叫作仰角。在直角三角形里，tan α 是对边比邻边。',
    ],
    [
      '量出 d 与 α，塔高 h = d · tan α',
      `d = ${num(d)}，tan α ${equals(tan)}，h = ${product}：和图上的塔一样高，用不着爬上去量。`,
      '把实际问题画成直角三角形，量出一条边和一个锐角，量不到的高就算得出来。',
    ],
  ];
  return sides[step];
}
