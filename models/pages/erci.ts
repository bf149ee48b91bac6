import {
  axes,
  equals,
  fitBox,
  mark,
  num,
  page,
  plot,
  type Side,
  scene,
  setRd,
  setSide,
  snapTo,
} from '../runtime';

export default page({
  title: '二次根式 · 有意义的条件与化简',
  init: { x: 4 },
  readings: [
    [
      ['r-x', 'a', 'emphasis'],
      ['r-v', '√a'],
    ],
  ],
  handles: {
    P: ['subject', (x, _, s) => ({ x: s.view === 0 ? snapTo(x, 0.5, 0, 9) : snapTo(x, 0.5, -4, 4) })],
  },
  views: [
    {
      label: '√a 有意义 · a ≥ 0',
      steps: [
        ['拖 P 沿曲线走，看 a 与 √a', { x: 4 }],
        ['看读数：√a 永远不小于 0', { x: 0 }],
      ],
      notes: '曲线是 y = √x。拖蓝点 P，一次半格，x 从 0 到 9。',
      draw({ x, step }, { area, h }) {
        const L = fitBox(area, [-2.6, -1.2, 9.6, 3.8], { pad: 30 });
        const frame = axes(scene, L, { x: [-2, 9], y: [-1, 3], step: 1 });
        plot(scene, frame, Math.sqrt, { color: 'subject', domain: [0, 9.5] });
        const root = Math.sqrt(x);
        mark(scene, frame, [x, root], { name: 'P ', drop: true, handle: true, prefer: ['nw', 'se', 'ne'] });
        h.P.at(L, x, root);

        setRd('r-x-name', 'a');
        setRd('r-x', num(x));
        setRd('r-v-name', '√a');
        setRd('r-v', num(root));
        const sides: Side[] = [
          [
            '√a 有意义：被开方数 a ≥ 0',
            `a = ${num(x)}，√a ${equals(root)}，曲线上就有 P。x < 0 那边没有图象：哪个数的平方都不是负数，负数没有算术平方根。`,
            '√a 有意义，要 a ≥ 0；√a 在分母里，还要去掉 0：a > 0。',
          ],
          [
            '√a ≥ 0，且 (√a)² = a',
            '√0 = 0，√4 = 2，曲线从不跑到 x 轴下面。2 和 −2 的平方都是 4，√4 只指算术平方根 2。',
            'a ≥ 0 时，(√a)² = a。算术平方根不会是负数。',
          ],
        ];
        setSide(...sides[step]);
      },
    },
    {
      label: '化简 · √(x²) = |x|',
      steps: [
        ['拖到右边：√(x²) = x', { x: 3 }],
        ['拖到左边：√(x²) = −x', { x: -3 }],
      ],
      notes: 'y = √(x²) = |x| 的图象是两条射线连成的折线。拖蓝点 P，一次半格。',
      draw({ x }, { area, h }) {
        const L = fitBox(area, [-4.8, -1.2, 4.8, 5], { pad: 30 });
        const frame = axes(scene, L, { x: [-4, 4], y: [-1, 4], step: 1 });
        plot(scene, frame, Math.abs, { color: 'subject', domain: [-4.4, 4.4] });
        const root = Math.abs(x);
        mark(scene, frame, [x, root], {
          name: 'P ',
          drop: true,
          handle: true,
          prefer: x < 0 ? ['sw', 'w', 'ne'] : ['se', 'e', 'nw'],
        });
        h.P.at(L, x, root);

        setRd('r-x-name', 'x');
        setRd('r-x', num(x));
        setRd('r-v-name', '√(x²)');
        setRd('r-v', num(root));
        const square = num(x * x);
        if (x < 0) {
          setSide(
            'x < 0 时，√(x²) = −x',
            `x = ${num(x)}：√((${num(x)})²) = √${square} = ${num(root)}，是 −x，不是 x。左边的点都在 y = −x 上。`,
            '√(x²) = |x|：x ≥ 0 时是 x，x < 0 时是 −x。',
          );
        } else {
          setSide(
            'x ≥ 0 时，√(x²) = x',
            `x = ${num(x)}：√(${num(x)}²) = √${square} = ${num(root)}，还是 x。右边的点都在 y = x 上。`,
            '先平方，再开算术平方根，得到的一定不是负数。',
          );
        }
      },
    },
  ],
});
