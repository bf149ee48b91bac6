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
  page,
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

/** A pan with its weights: first the x's, then the ones. */
function pan(L: FigureLayout, cx: number, xs: number, ones: number): void {
  const { unit: u } = L;
  const { width, height, y } = PANS;
  const [top, rim] = [L.Y(y + height / 2), width / 2 - 0.25];
  trace(
    [
      [L.X(cx - rim), top],
      [L.X(cx), L.Y(LEVER)],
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
  for (let i = 0; i < count; i++) {
    const x = cx + (i - (count - 1) / 2) * gap;
    const half = Math.min(i < xs ? 0.4 : 0.36, 0.48 * gap);
    const [left, top, size] = [L.X(x - half), L.Y(y + half), 2 * half * u];
    if (i < xs) block(left, top, size, size, X_LOOK, 'x');
    else {
      dotXY(L.X(x), L.Y(y), size / 2, AMBER);
      wordIn(left, top, size, size, '1');
    }
  }
}

const X_LOOK = { fill: BLUE, round: 12, ink: WHITE };

/** A level balance. Its figure begins at the height `floor`; returns its layout. */
function balance(
  area: Area,
  floor: number,
  equation: string,
  left: [number, number],
  right: [number, number],
): FigureLayout {
  const L = fitBox(area, [0, floor, 12, 7.6], { pad: 20 });
  seg(L.X(6), L.Y(LEVER), L.X(6), L.Y(2.65), INK, 8);
  seg(L.X(4.7), L.Y(2.65), L.X(7.3), L.Y(2.65), INK, 8);
  pan(L, PANS.left, ...left);
  pan(L, PANS.right, ...right);
  seg(L.X(PANS.left - 0.4), L.Y(LEVER), L.X(PANS.right + 0.4), L.Y(LEVER), INK, 8);
  dotXY(L.X(6), L.Y(LEVER), 10, WHITE, INK, 4);
  tx(L.X(6), L.Y(LEVER) - 34, equation, 'middle', 'value');
  return L;
}

export default page({
  title: '一元一次方程 · 天平与等式性质',
  init: { t: 0, d: 1 },
  readings: [
    [
      ['r-t', '两边都', ({ t }) => `− ${t}`],
      ['r-l', '左边', ({ t }) => `x + ${B - t}`, 'emphasis'],
      ['r-r', '右边', ({ t }) => C - t, 'emphasis'],
    ],
    [
      ['r-d', '两边都', ({ d }) => `÷ ${d}`],
      ['r-l2', '左边', ({ d }) => `${A / d}x`, 'emphasis'],
      ['r-r2', '右边', ({ d }) => E / d, 'emphasis'],
    ],
  ],
  handles: {
    拿走几个: ['subject', (x) => ({ t: snapTo((B * (x - TRACK.from)) / (TRACK.to - TRACK.from), 1, 0, B) })],
  },
  views: [
    {
      label: '两边同减 · x + 3 = 7',
      dragged: '两边拿走一样多，天平才平',
      steps: [
        ['x + 3 = 7：天平平衡', { t: 0 }, taken],
        ['两边各拿走 2 个', { t: 2 }, taken],
        ['两边各拿走 3 个：x 单独了', { t: 3 }, taken],
      ],
      notes: '天平只是示意。拖下面的蓝点，两边拿走一样多的 1。',
      draw({ t }, { area, h }) {
        const [left, right] = [B - t, C - t];
        const L = balance(area, 0, `x + ${left} = ${right}`, [1, left], [0, right]);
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
      notes: [
        '天平只是示意。按「下一步」，两边都平均分成 2 份，盘里各留一份。',
        '天平只是示意。两边都平均分成了 2 份，盘里各留一份。',
        '天平只是示意。盘里又是原来的 2x 和 6：用 x = 3 代回去，看两边等不等。',
      ],
      draw({ d, step }, { area }) {
        const then = ['', `　→　两边都分成 ${d} 份`, `　→　${A} × ${E / A} = ${E}`][step];
        balance(area, 2, `${A}x = ${E}${then}`, [A / d, 0], [0, E / d]);
      },
    },
  ],
});

function taken({ t, step }: { t: number; step: number }): Side {
  const [left, right] = [B - t, C - t];
  const now = `x + ${left} = ${right}`;
  const sides: Side[] = [
    [
      now,
      t
        ? `左盘原来是 x 和 ${B} 个 1，右盘是 ${C} 个 1。两边各拿走 ${t} 个，还是平的；只拿左边的，天平就歪了。`
        : `左盘是 x 和 ${B} 个 1，右盘是 ${C} 个 1，正好平。只拿左边的，天平就歪了。`,
      '等式的性质 1：等式两边都加上（或都减去）同一个数，所得的结果仍是等式。',
    ],
    [
      now,
      t
        ? `左盘剩 x 和 ${left} 个 1，右盘剩 ${right} 个 1。两边拿走的一样多，天平还是平的。`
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
