import {
  BLUE,
  type Bounds,
  fitBox,
  fmt,
  GUIDE,
  mark,
  multiples,
  numberLine,
  nw,
  ORANGE,
  type Point,
  page,
  placeLabel,
  plainAxes,
  plot,
  scene,
  seg,
  setRd,
  setSide,
  snapTo,
  tx,
} from '../runtime';

const PAPER: Bounds = [-5.4, -5.6, 5.4, 9.2];
const WHOLE = multiples([-5, 5], 1);

/** Whole numbers as they are, others with two decimals. */
const num = (value: number) => fmt(value, Math.abs(value - Math.round(value)) < 0.005 ? 0 : 2);

/** The equation x² + bx + c = 0 without its missing terms. */
function equation(b: number, c: number): string {
  const term = (value: number, letter: string) =>
    Math.abs(value) > 0.001 ? ` ${value > 0 ? '+' : '−'} ${num(Math.abs(value))}${letter}` : '';
  return `x²${term(b, 'x')}${term(c, '')} = 0`;
}

const tenth = (value: number, lo: number, hi: number) => snapTo(value, 0.1, snapTo(lo, 0.1), snapTo(hi, 0.1));

export default page({
  title: '一元二次方程 · 判别式与根',
  init: { b: -3, c: 2, r1: 1, r2: 2 },
  readings: [
    [
      ['r-d', 'Δ', 'emphasis'],
      ['r-r1', 'x₁'],
      ['r-r2', 'x₂'],
    ],
    [
      ['r-s', 'x₁ + x₂', 'emphasis'],
      ['r-p', 'x₁·x₂'],
      ['r-d2', 'Δ'],
    ],
  ],
  handles: {
    vertex: [
      'subject',
      (x, y) => {
        const b = snapTo(-2 * x, 0, -4.2, 4.2);
        const c = snapTo(y, 0, -5, 8.4) + (b * b) / 4;
        return { b: tenth(b, -4.2, 4.2), c: tenth(c, -4.5, 3.5) };
      },
    ],
    x1: [
      'observe',
      // At the line's end the other root keeps room for a step.
      (x, _, s) => ({ r1: tenth(x, -5, Math.min(4.7, s.r2 - 0.2)) }),
    ],
    x2: ['observe', (x, _, s) => ({ r2: tenth(x, Math.max(-4.7, s.r1 + 0.2), 5) })],
  },
  views: [
    {
      label: '判别式 · 几个根',
      steps: [
        ['拖顶点，看 Δ 的符号', { b: -3, c: 2 }],
        ['让顶点落到 x 轴上', { b: 2, c: 1 }],
        ['把抛物线抬起来', { b: 0, c: 1 }],
      ],
      notes: '示意图，方程是 x² + bx + c = 0。拖蓝点（顶点）：左右改 b，上下改 c。',
      draw({ b, c }, { area, h }) {
        const L = fitBox({ ...area, h: area.h - 40 }, PAPER, { pad: 36, stretch: true });
        const frame = plainAxes(L, PAPER, WHOLE.filter(Boolean), [-4, -2, 2, 4, 6, 8]);
        const { X, Y } = L;
        plot(scene, frame, (x) => x * x + b * x + c, { color: 'subject', focus: false });
        const [vx, vy] = [-b / 2, c - (b * b) / 4];
        seg(X(vx), Y(vy), X(vx), Y(0), GUIDE, 4, '14 10');
        mark(scene, frame, [vx, vy], { handle: true, label: false });
        h.vertex.at(L, vx, vy);

        const D = b * b - 4 * c;
        const touches = Math.abs(D) <= 0.0001;
        const half = Math.sqrt(Math.max(0, touches ? 0 : D)) / 2;
        const roots = D > 0 || touches ? [vx - half, vx + half] : [];
        const different = touches ? roots.slice(1) : roots;
        for (const root of different) {
          seg(X(root), Y(0) - 26, X(root), Y(0) + 26, BLUE, 5);
          frame.boxes.push([X(root) - 4, Y(0) - 26, X(root) + 4, Y(0) + 26]);
        }
        // Below the tick numbers, or else above the axis.
        different.forEach((root, i) => {
          const places = [54, 100, -36].map((below): Point => [X(root), Y(0) + below]);
          const outwards: ('s' | 'se' | 'sw')[] = i ? ['s', 'se', 'sw'] : ['s', 'sw', 'se'];
          const { el } = placeLabel(
            scene,
            frame,
            places,
            `x${'₁₂'[i]} = ${num(root)}`,
            [outwards, outwards, ['ne', 'nw']],
            0,
          );
          el?.querySelector('text')?.style.setProperty('fill', BLUE);
        });

        setRd('r-d', num(D));
        setRd('r-r1', roots.length ? num(roots[0]) : '无');
        setRd('r-r2', roots.length ? num(roots[1]) : '无');
        if (touches) {
          setSide(
            'Δ = 0，一个根',
            `方程 ${equation(b, c)}：顶点正好落在 x 轴上，抛物线碰一下就回头。两个根合成一个，x₁ = x₂ = −b/2 = ${num(vx)}。`,
          );
        } else if (D > 0) {
          setSide(
            `Δ = ${num(D)} > 0，两个根`,
            `方程 ${equation(b, c)}：顶点在 x 轴下面，抛物线和 x 轴交于两点，横坐标就是 x₁ 和 x₂。`,
          );
        } else {
          setSide(
            `Δ = ${num(D)} < 0，没有实根`,
            `方程 ${equation(b, c)}：整条抛物线都在 x 轴上面，碰不到它。和 x 轴有几个交点，看 Δ 的符号就知道。`,
          );
        }
      },
    },
    {
      label: '两根 · 和与积',
      steps: [
        ['两个根是 1 和 2', { r1: 1, r2: 2 }],
        ['两根合成一个（重根）', { r1: 3, r2: 3 }],
        ['一正一负：−2 和 5', { r1: -2, r2: 5 }],
      ],
      notes: '示意图。拖数轴上的两个根，和与积跟着变，总有 x₁ + x₂ = −b，x₁·x₂ = c。',
      draw({ r1, r2, step }, { area, h }) {
        const L = fitBox(area, [-5.4, -1.1, 5.4, 1.1], { pad: 56 });
        const { X } = L;
        const y = L.Y(0);
        numberLine(L, -5, 5, y, { ticks: WHOLE, numbers: [], arrow: false });
        for (const n of WHOLE) tx(X(n), y + 58, n);
        const close = X(r2) - X(r1) < 220;
        tx(X(r1), y - 52, `x₁ = ${num(r1)}`, 'middle', 'value');
        tx(X(r2), y - (close ? 114 : 52), `x₂ = ${num(r2)}`, 'middle', 'value');
        if (r2 - r1 > 0.3) {
          seg(X(r1), y + 92, X(r2), y + 92, ORANGE, 4, '14 10');
          tx(X((r1 + r2) / 2), y + 144, `中点 = −b/2 = ${fmt((r1 + r2) / 2, 2)}`, 'middle', 'name');
        }
        h.x1.at(L, r1, 0);
        h.x2.at(L, r2, 0);

        const [sum, product] = [r1 + r2, r1 * r2];
        setRd('r-s', num(sum));
        setRd('r-p', num(product));
        setRd('r-d2', num(sum * sum - 4 * product));
        const both = `和 = ${num(sum)}，积 = ${num(product)}`;
        const factors = nw(`(x − ${num(r1)})(x − ${num(r2)}) = 0`);
        if (step === 1 && r1 === r2) {
          setSide(
            `两根重合：${both}`,
            `x₁ = x₂ = ${num(r1)}，左边是完全平方：(x − ${num(r1)})² = 0，Δ = 0。`,
          );
        } else if (step === 2) {
          setSide(...signs(sum, product));
        } else {
          setSide(
            both,
            `两根定，方程就定：${equation(-sum, product)}，即 ${factors}。和变号是 b，积就是 c。`,
          );
        }
      },
    },
  ],
});

/** What sum and product tell about the signs of the roots. */
function signs(sum: number, product: number): [string, string] {
  const told = `积 = ${num(product)}`;
  if (product === 0)
    return [`有一个根是 0：${told}`, `积是 0，至少有一个根是 0；另一个根就等于和 ${num(sum)}。`];
  if (product > 0) {
    const sign = sum > 0 ? '正' : '负';
    return [
      `两根同号：${told}`,
      `积是正数，两根同号；和是 ${num(sum)}，所以两个都是${sign}数。不解方程，也能先估出根的符号。`,
    ];
  }
  const larger =
    sum === 0 ? '和是 0，两根互为相反数' : `和是 ${num(sum)}，${sum > 0 ? '正' : '负'}根的绝对值大`;
  return [`一正一负：${told}`, `积是负数，两根一正一负；${larger}。不解方程，也能先估出根的符号。`];
}
