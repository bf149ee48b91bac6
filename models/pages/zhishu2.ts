import {
  type Area,
  axes,
  dot,
  equals,
  fitBox,
  GREEN_TEXT,
  GUIDE,
  num,
  ORANGE_TEXT,
  page,
  plot,
  type Side,
  scene,
  seg,
  setRd,
  setSide,
  snapTo,
  tx,
} from '../runtime';

/** The curve y = 2^x on squared paper, with room for sizes at its right and for the note below. */
function paper(area: Area) {
  const L = fitBox({ ...area, w: 0.84 * area.w, h: area.h - 40 }, [-3.4, -0.8, 3.6, 9.6], { pad: 24 });
  const frame = axes(scene, L, { x: [-3, 3], y: [0, 9], step: [1, 1] });
  plot(scene, frame, (x) => 2 ** x, { color: 'subject', domain: [-3.2, 3.3] });
  return frame;
}

const DASH = '14 10';

export default page({
  title: '指数 · 从整数到分数指数',
  init: { x: 2 },
  readings: [
    [
      ['r-x', '指数 x', 'emphasis'],
      ['r-v', '$2^x$'],
    ],
    [
      ['r-m', 'm', 'emphasis'],
      ['r-p', '$2^m$ · 2²'],
      ['r-q', '$2^{m+2}$'],
    ],
  ],
  handles: {
    P: ['subject', (x, _, s) => ({ x: s.view === 0 ? snapTo(x, 0.5, -2.5, 3) : snapTo(x, 0.5, -1.5, 1.5) })],
  },
  views: [
    {
      label: '从整数到分数',
      steps: [
        ['拖 P：x = 1、2、3 看 2^x', { x: 3 }],
        ['拖到 x = 0 与 x = −1', { x: -1 }],
        ['拖到 x = 0.5：2^{1/2} = √2', { x: 0.5 }],
      ],
      notes: '曲线是 y = 2^x，读作 2 的 x 次方。拖蓝点 P，一次半格，从 −2.5 到 3。',
      draw({ x, step }, { area, h }) {
        const L = paper(area);
        const power = 2 ** x;
        const [px, py] = [L.X(x), L.Y(power)];
        seg(px, py, px, L.Y(0), GUIDE, 4, DASH);
        seg(px, py, L.X(0), py, GUIDE, 4, DASH);
        // Clear of the curve: under it on the right, over it on the left.
        const text = `x = ${num(x)}，2^x ${equals(power)}`;
        if (x < 0) tx(L.X(0) - 48, L.Y(1.5) + 11, text, 'end');
        else tx(px + 40, py + 40, text, 'start');
        h.P.at(L, x, power);

        setRd('r-x', num(x));
        setRd('r-v', num(power));
        const sides: Side[] = [
          [
            '2¹ = 2，2² = 4，2³ = 8',
            'x 是正整数时，$2^x$ 就是 x 个 2 相乘。x 每加 1，多乘一个 2，高度翻一倍。',
            '$a^n$ 是 n 个 a 相乘，n 是正整数。',
          ],
          [
            '2⁰ = 1，2⁻¹ = 1/2',
            'x = 0 时高度是 1，x = −1 时是 1/2，x = −2 时是 1/4：x 每减 1，高度减半。',
            '$a^0$ = 1，$a^{-n} = \\frac{1}{a^n}$（a ≠ 0，n 是正整数）。',
          ],
          [
            '2^{1/2} = √2 ≈ 1.41',
            'x = 1/2 时高度约是 1.41，就是 √2。x = 3/2 时是 √(2³) = 2√2 ≈ 2.83。整数之间，曲线没有断开。',
            '$a^{m/n}$ 是 $a^m$ 的正的 n 次方根（a > 0，m、n 是正整数，n > 1）。',
          ],
        ];
        setSide(...sides[step]);
      },
    },
    {
      label: '同底数幂相乘',
      steps: [
        ['拖 P 改 m，看三点高度', { x: 1 }],
        ['m = 0.5：指数相加得 2²', { x: 0.5 }],
      ],
      notes: '蓝点 x = m，橙点 x = 2，绿点 x = m + 2。拖蓝点改 m，一次半格，从 −1.5 到 1.5。',
      draw({ x: m, step }, { area, h }) {
        const L = paper(area);
        const product = 2 ** (m + 2);
        const points = [
          { x: m, color: 'subject', text: `2^m ${equals(2 ** m)}`, ink: undefined },
          { x: 2, color: 'observe', text: '2² = 4', ink: ORANGE_TEXT },
          { x: m + 2, color: 'cat-3', text: `2^{m+2} ${equals(product)}`, ink: GREEN_TEXT },
        ];
        const edge = L.X(3) + 20;
        for (const { x, color, text, ink } of points) {
          const y = L.Y(2 ** x);
          if (x > 3.2) {
            tx(edge, L.Y(8.6), `${text} ↑`, 'start', 'label', ink);
            continue;
          }
          seg(L.X(x), y, L.X(x), L.Y(0), GUIDE, 4, DASH);
          seg(L.X(x), y, edge, y, GUIDE, 2, '4 8');
          dot(L.X(x), y, `bd-dot-${color}`, 13);
          // For m = 0 the green point covers the orange one.
          tx(edge + 8, y + (m === 0 && x === 2 && color === 'cat-3' ? -32 : 11), text, 'start', 'label', ink);
        }
        h.P.at(L, m, 2 ** m);

        setRd('r-m', num(m));
        setRd('r-p', num(2 ** m * 4));
        setRd('r-q', num(product));
        const result = equals(product).replace('=', '是').replace('≈', '约是');
        const fourfold = `蓝点的高度的 4 倍${result}，正好是 x = ${num(m + 2)} 处的高度`;
        const sides: Side[] = [
          [
            '2^m · 2² = 2^{m+2}',
            `m = ${num(m)}：${fourfold}。底数还是 2，指数 ${num(m)} 加 2。`,
            '同底数幂相乘，底数不变，指数相加：$a^m$ · $a^n$ = $a^{m+n}$（a > 0，m、n 是有理数）。',
          ],
          [
            '2^{1/2} · 2^{3/2} = 2² = 4',
            `1/2 + 3/2 = 2，所以得 2²。图上 m = ${num(m)}：${fourfold}。`,
            '指数是分数、是负数，也一样相加。',
          ],
        ];
        setSide(...sides[step]);
      },
    },
  ],
});
