import {
  type Area,
  equals,
  graph,
  mark,
  num,
  nw,
  page,
  placeLabel,
  plot,
  type Side,
  scene,
  setRd,
  setSide,
  snapTo,
  tx,
} from '../runtime';

const power = (x: number) => 10 ** x;

function paper(area: Area) {
  const frame = graph(area, [-1.2, -1, 1.2, 12.2], [-1, 1], [0, 10], [0.5, 2], 0.95, 36);
  // Labels may use the gap before the conclusion, not the note's line.
  frame.area = { ...area, w: area.w + 70, h: area.h - 60 };
  plot(scene, frame, power, { color: 'subject', domain: [-1.05, 1.06] });
  return frame;
}

export default page({
  title: '常用对数 · 十的指数',
  init: { x: 0.3 },
  readings: [
    [
      ['r-n', 'N'],
      ['r-lg', 'lg N', 'emphasis'],
    ],
    [
      ['r-n2', 'N'],
      ['r-lg2', 'lg N', 'emphasis'],
    ],
  ],
  handles: {
    P: ['subject', (x) => ({ x: snapTo(x, 0.05, -1, 1) })],
  },
  views: [
    {
      label: 'lg N 是指数',
      steps: [
        ['拖 P：看 N 和 lg N 读数', { x: 0.3 }],
        ['拖到 N ≈ 2：lg 2 ≈ 0.301', { x: 0.48 }],
      ],
      notes: '曲线是 y = 10ˣ。拖蓝点 P，x 从 −1 到 1，一次 0.05；上面读 N 和 lg N。',
      draw({ x, step }, { area, h }) {
        const frame = paper(area);
        const N = power(x);
        mark(scene, frame, [x, N], {
          label: `10^{${num(x)}} ${equals(N, 3)}`,
          drop: true,
          handle: true,
          prefer: ['nw', 'se', 'ne', 'n'],
        });
        h.P.at(frame, x, N);

        setRd('r-n', num(N, 3));
        setRd('r-lg', num(x));
        const here = nw(`$10^{${num(x)}}$ ${equals(N, 3)}`);
        const sides: Side[] = [
          [
            '$10^y$ = N ⟺ y = lg N',
            `10² = 100，10¹ = 10，10⁰ = 1，所以 lg 100 = 2，lg 10 = 1，lg 1 = 0。P 这里 ${here}，lg N 就是 10 的这个指数。`,
            '以 10 为底的对数叫作常用对数，N 的常用对数写作 lg N。N 必须是正数。',
          ],
          [
            'lg 2 ≈ 0.3010，lg 3 ≈ 0.4771',
            `指数是小数，也能得到 2 和 3：${nw('$10^{0.301}$ ≈ 2')}，${nw('$10^{0.477}$ ≈ 3')}。P 这里 ${here}。`,
            '常用对数表里查得到：lg 2 ≈ 0.3010，lg 3 ≈ 0.4771，lg 5 ≈ 0.6990。',
          ],
        ];
        setSide(...sides[step]);
      },
    },
    {
      label: 'lg 6 = lg 2 + lg 3',
      steps: [['lg 2 与 lg 3：两个指数相加'], ['lg 6 = lg 2 + lg 3 ≈ 0.7781']],
      notes: '曲线 y = 10ˣ 上，高是 2、3、6 的点，横坐标就是 lg 2、lg 3、lg 6。',
      draw({ step }, { area }) {
        const frame = paper(area);
        const prefer = ['nw', 'ne', 'se', 'sw'] as const;
        if (step === 1) {
          const lg6 = mark(scene, frame, [0.7781, 6], { label: 'lg 6 ≈ 0.778', drop: true, prefer })!;
          placeLabel(scene, frame, lg6.at, '6 = 2 × 3', ['se'], 16);
        }
        mark(scene, frame, [0.4771, 3], { color: 'cat-3', label: 'lg 3 ≈ 0.477', prefer });
        mark(scene, frame, [0.301, 2], { color: 'subject', label: 'lg 2 ≈ 0.301', prefer });
        const told = step === 0 ? 'lg 2 + lg 3 ≈ 0.301 + 0.477' : 'lg 6 = lg 2 + lg 3 ≈ 0.7781';
        tx(frame.X(-0.98), frame.Y(11.4), told, 'start', 'name');

        setRd('r-n2', step === 0 ? '2 × 3 = 6' : '6');
        setRd('r-lg2', step === 0 ? '0.301 + 0.477' : '0.7781');
        const sides: Side[] = [
          [
            'lg(MN) = lg M + lg N',
            '2 是 10 的 0.301 次方，3 是 10 的 0.477 次方（近似值）。2 乘 3，指数相加：0.301 + 0.477 = 0.778，这就是 lg 6。',
            'M、N 都是正数时，积的对数等于两个对数的和。',
          ],
          [
            `${nw('lg 6 = lg 2 + lg 3')} ≈ 0.7781`,
            '$10^{0.7781}$ ≈ 6 = 2 × 3。对数把乘法换成了加法：表里查到 lg 2 和 lg 3，一加就有 lg 6。',
            `M、N 都是正数时，还有 lg(M/N) = lg M − lg N，${nw('lg $M^n$ = n·lg M')}。`,
          ],
        ];
        setSide(...sides[step]);
      },
    },
  ],
});
