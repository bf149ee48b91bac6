import { BLUE_WASH, FAINT, fitBox, page, type Side, scene, sketch, svgEl, TILES, tx } from '../runtime';

/** For each point of A, from the top, the place of its image in B. */
const MAPPINGS = [
  { short: '单射', name: '单射，不满射', images: [0, 1, 2, 3], sizeB: 5 },
  { short: '满射', name: '满射，不单射', images: [0, 0, 1, 2, 3], sizeB: 4 },
  { short: '双射', name: '既单又满（双射）', images: [0, 1, 2, 3], sizeB: 4 },
];

const [A, B] = [-1, 1];
const SUBSCRIPTS = '₁₂₃₄₅';

/** How high the points of a column stand. */
const column = (count: number) => Array.from({ length: count }, (_, i) => (count - 1) / 2 - i);

function say({ m }: { m: number }): Side {
  const { name, images, sizeB } = MAPPINGS[m];
  const injective =
    m === 1
      ? '不单射：a₁ 和 a₂ 都指向同一个 b₁，撞车了，所以不是单射。'
      : `单射：A 里不同的点，落到 B 里一定不同——${images.length} 条线各占一个位置，没有两条撞在一起。`;
  const surjective =
    m === 0
      ? `不满射：b${SUBSCRIPTS[sizeB - 1]} 是空心点，没有任何 A 里的点指向它。`
      : `满射：B 里每个点都被指到，${sizeB} 个点全有原像，一个不空。`;
  return [name, injective, m === 2 ? `${surjective}两条都满足，所以是双射，f 有反函数。` : surjective];
}

export default page({
  title: '映射 · 单射、满射与双射',
  opening: '点下面的按钮换对应',
  init: { m: 0 },
  readings: [[['r-m', '这个映射是', ({ m }) => MAPPINGS[m].short, 'emphasis']]],
  views: [
    {
      steps: [
        ['A 4 个点、B 5 个点：不撞车，但 b₅ 空着', { m: 0 }, say],
        ['反过来 A 5 个点、B 4 个点：B 全满，但 a₁ a₂ 撞在 b₁', { m: 1 }, say],
        ['两边各 4 个点一一对上：双射', { m: 2 }, say],
      ],
      notes: [
        '映射 f: A → B：A 里每个点都要有像；几个点可以指向 B 里同一个点。',
        '两边点数一样、一个对一个，才是双射。B 空一个，或者两个点相撞，都不行。',
        '单射看“不撞车”，满射看“不空着”。两样都做到，才能反过来。',
      ],
      choices: ['m', MAPPINGS.map(({ short }) => short)],
      draw({ m }, { area }) {
        const { images, sizeB } = MAPPINGS[m];
        const [inA, inB] = [column(images.length), column(sizeB)];
        const room = { ...area, y: area.y + 90, h: area.h - 150 };
        const g = sketch(area, fitBox(room, [-1.8, -2.7, 1.8, 2.7], { pad: 0, stretch: true }));
        tx(g.X(A), area.y + 62, 'A', 'middle', 'value', 'var(--subject-line)');
        tx(g.X(B), area.y + 62, 'B', 'middle', 'value', 'var(--correct-text)');
        tx(area.x + area.w / 2, area.y + area.h - 14, '点一种对应 ↓');
        // Both sets, each around its points and their names.
        for (const [x, aside, look] of [
          [A, -30, { fill: BLUE_WASH, stroke: FAINT }],
          [B, 30, { fill: TILES.green.fill, stroke: TILES.green.line }],
        ] as const) {
          const size = { cx: g.X(x) + aside, cy: g.Y(0), rx: 104, ry: g.Y(0) - g.Y(2.7) };
          svgEl(scene, 'ellipse', { ...size, ...look, 'stroke-width': 4 });
        }
        images.forEach((image, i) => {
          const collides = images.filter((other) => other === image).length > 1;
          g.arrow([A, inA[i]], [B - 0.07, inB[image]], collides ? 'orange' : 'faint', {
            width: collides ? 7 : 5,
          });
        });
        inA.forEach((y, i) => {
          g.dot([A, y], 'blue', { r: 15 });
          g.name([A, y], `a${SUBSCRIPTS[i]}`, 180, 'blue', 26);
        });
        inB.forEach((y, i) => {
          const empty = !images.includes(i);
          g.dot([B, y], empty ? 'orange' : 'green', { r: 15, open: empty });
          g.name([B, y], `b${SUBSCRIPTS[i]}`, 0, empty ? 'orange' : 'green', 26);
        });
      },
    },
  ],
});
