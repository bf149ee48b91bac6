import {
  AMBER,
  type Area,
  BLUE,
  BLUE_WASH,
  block,
  dotXY,
  type FigureLayout,
  fitBox,
  GREY,
  GUIDE,
  INK,
  type Point,
  page,
  RED,
  type Side,
  seg,
  snapTo,
  trace,
  tx,
  WHITE,
  wordIn,
} from '../runtime';

/** x + B = C, and A x = E. */
const [B, C] = [3, 7];
const [A, E] = [2, 6];

const LEVER = 6.7;
const PANS = { left: 3, right: 9, y: 4.2, width: 4.9, height: 1.7 };
const TRACK = { from: 1.6, to: 10.4, y: 1.1 };

const trackX = (taken: number) => TRACK.from + ((TRACK.to - TRACK.from) * taken) / B;

/** How far the lighter pan rises and the heavier one sinks. */
const TIP = 0.4;
/** Where a weight lies that was taken from the left pan alone. */
const ASIDE: Point = [5.15, 3.05];

/** A pan with its weights: first the x's, then the ones; returns where the last one lies. */
function pan(L: FigureLayout, cx: number, xs: number, ones: number, rise: number): Point {
  const { unit: u } = L;
  const { width, height } = PANS;
  const y = PANS.y + rise;
  const [top, rim] = [L.Y(y + height / 2), width / 2 - 0.25];
  trace(
    [
      [L.X(cx - rim), top],
      [L.X(cx), L.Y(LEVER + rise)],
      [L.X(cx + rim), top],
    ],
    GUIDE,
    4,
  );
  block(L.X(cx - width / 2), top, width * u, height * u, {
    fill: BLUE_WASH,
    line: INK,
    width: 4,
    round: 18,
  });
  const count = xs + ones;
  const gap = Math.min(0.85, (width - 0.25) / count);
  const place = (i: number) => cx + (i - (count - 1) / 2) * gap;
  for (let i = 0; i < count; i++) {
    const half = Math.min(i < xs ? 0.4 : 0.36, 0.48 * gap);
    if (i >= xs) one(L, [place(i), y], half);
    else block(L.X(place(i) - half), L.Y(y + half), 2 * half * u, 2 * half * u, X_LOOK, 'x');
  }
  return [place(count - 1), y];
}

const X_LOOK = { fill: BLUE, round: 12, ink: WHITE };

function one(L: FigureLayout, [x, y]: Point, half: number): void {
  const size = 2 * half * L.unit;
  dotXY(L.X(x), L.Y(y), size / 2, AMBER);
  wordIn(L.X(x - half), L.Y(y + half), size, size, '1');
}

/**
 * A balance, level unless the left side has become lighter. Its figure begins at the height `floor`; returns its layout
 * and where the last weight on the left lies.
 */
function balance(
  area: Area,
  floor: number,
  equation: string,
  left: [number, number],
  right: [number, number],
  lighter = false,
): [FigureLayout, Point] {
  const rise = lighter ? TIP : 0;
  const L = fitBox(area, [0, floor, 12, 7.6], { pad: 20 });
  seg(L.X(6), L.Y(LEVER), L.X(6), L.Y(2.65), INK, 8);
  seg(L.X(4.7), L.Y(2.65), L.X(7.3), L.Y(2.65), INK, 8);
  const last = pan(L, PANS.left, ...left, rise);
  pan(L, PANS.right, ...right, -rise);
  const end = 1 + 0.4 / (6 - PANS.left);
  seg(L.X(PANS.left - 0.4), L.Y(LEVER + end * rise), L.X(PANS.right + 0.4), L.Y(LEVER - end * rise), INK, 8);
  dotXY(L.X(6), L.Y(LEVER), 10, WHITE, INK, 4);
  tx(L.X(6), L.Y(LEVER) - 34, equation, 'middle', 'value', lighter ? RED : undefined);
  return [L, last];
}

export default page({
  title: '一元一次方程 · 天平与等式性质',
  /** `off` is 1 while a weight is missing on the left alone. */
  init: { t: 0, off: 0, d: 1 },
  readings: [
    [
      ['r-t', '两边都', ({ t }) => `− ${t}`],
      ['r-l', '左边', ({ t, off }) => `x + ${B - t - off}`, 'emphasis'],
      ['r-r', '右边', ({ t }) => C - t, 'emphasis'],
    ],
    [
      ['r-d', '两边都', ({ d }) => `÷ ${d}`],
      ['r-l2', '左边', ({ d }) => (d === A ? 'x' : `${A / d}x`), 'emphasis'],
      ['r-r2', '右边', ({ d }) => E / d, 'emphasis'],
    ],
  ],
  handles: {
    拿走几个: [
      'subject',
      (x) => ({ t: snapTo((B * (x - TRACK.from)) / (TRACK.to - TRACK.from), 1, 0, B), off: 0 }),
    ],
    砝码: ['observe', (_, y) => ({ off: y < 3.6 ? 1 : 0 }), { ring: true }],
  },
  views: [
    {
      label: '两边同减 · x + 3 = 7',
      dragged: '两边拿走一样多，天平才平',
      steps: [
        ['x + 3 = 7：天平平衡', { t: 0, off: 0 }, taken],
        ['两边各拿走 2 个', { t: 2, off: 0 }, taken],
        ['两边各拿走 3 个：x 单独了', { t: 3, off: 0 }, taken],
      ],
      notes: '天平只是示意。拖下面的蓝点，两边拿走一样多的 1。',
      draw({ t, off }, { area, h }) {
        const [left, right] = [B - t - off, C - t];
        const now = `x + ${left} ${off ? '<' : '='} ${right}`;
        const [L, last] = balance(area, 0, now, [1, left], [0, right], off > 0);
        if (off) one(L, ASIDE, 0.36);
        if (off || left) h.砝码.at(L, ...(off ? ASIDE : last));
        const y = L.Y(TRACK.y);
        seg(L.X(TRACK.from), y, L.X(TRACK.to), y, GREY, 6);
        for (let stop = 0; stop <= B; stop++) {
          seg(L.X(trackX(stop)), y - 12, L.X(trackX(stop)), y + 12, GUIDE, 3);
          tx(L.X(trackX(stop)), y + 60, stop);
        }
        tx(L.X(6), y - 44, `两边各拿走 ${t} 个`, 'middle', 'name');
        h.拿走几个.at(L, trackX(t), TRACK.y);
      },
    },
    {
      label: '两边同除 · 2x = 6',
      steps: [
        ['2x = 6：2 个 x 合起来是 6', { d: 1 }, shared],
        ['两边都分成 2 份', { d: 2 }, shared],
        ['代回去验算', { d: 1 }, shared],
      ],
      notes: '天平只是示意。按「下一步」，两边都平均分成 2 份，盘里各留一份。',
      draw({ d, step }, { area }) {
        const then = ['', `　→　两边都分成 ${d} 份`, `　→　${A} × ${E / A} = ${E}`][step];
        balance(area, 2, `${A}x = ${E}${then}`, [A / d, 0], [0, E / d]);
      },
    },
  ],
});

function taken({ t, off, step }: { t: number; off: number; step: number }): Side {
  const [left, right] = [B - t, C - t];
  if (off) {
    return [
      `天平歪了：x + ${left - 1} 和 ${right} 不相等`,
      `只从左盘拿走了 1 个，右盘还是 ${right} 个 1，左边就轻了。把它放回去，天平又平。`,
      '一边加上或减去多少，另一边也要加上或减去多少。所以解方程时，两边总是做同一件事。',
    ];
  }
  const now = `x + ${left} = ${right}`;
  const sides: Side[] = [
    [
      t ? `x + ${B} − ${t} = ${C} − ${t}` : `x + ${B} = ${C}`,
      t
        ? `左盘原来是 x 和 ${B} 个 1，右盘是 ${C} 个 1。两边各拿走 ${t} 个，还是平的；只拿左边的，天平就歪了。`
        : `左盘是 x 和 ${B} 个 1，右盘是 ${C} 个 1，正好平。把圈住的 1 单独拖下来，天平就歪了。`,
      '等式的性质 1：等式两边都加上（或都减去）同一个数，所得的结果仍是等式。',
    ],
    [
      now,
      t
        ? `左边 ${B} − ${t} = ${left}，右边 ${C} − ${t} = ${right}。两边拿走的一样多，天平还是平的。`
        : '现在一个也没有拿。往右拖蓝点，两边一起少，天平一直是平的。',
      '一边加上或减去多少，另一边也要加上或减去多少。所以解方程时，两边总是做同一件事。',
    ],
    left
      ? [
          `还差 ${left} 个才拿完`,
          `左盘的 x 旁边还有 ${left} 个 1。接着往右拖，把它们拿完。`,
          '解方程，就是一步步用等式的性质，让 x 单独留在一边。另一边剩下多少，x 就是多少。',
        ]
      : [
          `x = ${right}`,
          `左盘只剩 x，右盘剩 ${right} 个 1，天平还是平的：x 就是 ${right}。`,
          '解方程，就是一步步用等式的性质，让 x 单独留在一边。另一边剩下多少，x 就是多少。',
        ],
  ];
  return sides[step];
}

function shared({ step }: { step: number }): Side {
  const ones = E / A;
  const equation = `${A}x = ${E}`;
  const sides: Side[] = [
    [
      equation,
      `${A} 个 x 合起来是 ${E}，一个 x 是多少？把两边都平均分成 ${A} 份，看其中的一份。`,
      '等式的性质 2：等式两边都乘同一个数，或都除以同一个不为零的数，所得的结果仍是等式。',
    ],
    [
      `x = ${ones}`,
      `两边都分成 ${A} 份：左边一份是 1 个 x，右边一份是 ${ones} 个 1，天平还是平的，x = ${ones}。`,
      `两边都除以 x 的系数 ${A}：${A}x ÷ ${A} = x，${E} ÷ ${A} = ${ones}。系数成了 1，x 就单独了。`,
    ],
    [
      `代回去验算：${A} × ${ones} = ${E}`,
      `把 x = ${ones} 代入 ${equation}：左边 ${A} × ${ones} = ${E}，右边也是 ${E}，两边相等。`,
      '代进去，左右两边相等，这个数才是方程的解；不相等，就是哪一步算错了。',
    ],
  ];
  return sides[step];
}
