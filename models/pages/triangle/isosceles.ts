/** The isosceles triangle, folded along its height. */
import {
  fitBox,
  GEO_RAD,
  type HandleSpec,
  markAngle,
  type Point,
  type Reading,
  sketch,
  type View,
} from '../../runtime';

interface Fold {
  top: number;
  fold: number;
}

/** Half of the base, and how far a quarter of a turn leans out of the drawing. */
const [HALF, LEAN] = [3, 0.9];

const baseAngle = ({ top }: Fold) => `${Math.round(Math.atan2(top, HALF) / GEO_RAD)}°`;

export const readings: readonly Reading<Fold>[] = [
  ['r-left', '∠B', baseAngle, 'blue'],
  ['r-right', '∠C', baseAngle, 'emphasis'],
];

export const top: HandleSpec<Fold> = ['subject', 'top', [2.5, 5], 0.25, { axis: 'y' }];

export const view: View<Fold, '顶点'> = {
  label: '等腰三角形',
  about: ['角的平分线', '线段的垂直平分线', '轴对称图形'],
  title: '三角形',
  steps: [
    [
      '拖下面的橙点，沿 AD 对折',
      { fold: 0 },
      ({ fold }) =>
        fold === 180
          ? [
              '∠B = ∠C',
              'C 落在 B 上，AC 和 AB 重合，两个底角也重合。A 拖高拖低，都折得上。',
              '等腰三角形的性质定理：等腰三角形的两个底角相等。',
            ]
          : [
              '右半边折过去，会重合吗',
              'AB = AC，D 是 BC 的中点。右半边绕 AD 翻到左边，看 C 落在哪儿。',
              '沿一条直线对折，两旁能完全重合的图形，是轴对称图形。',
            ],
    ],
    [
      '看折痕 AD',
      { fold: 0 },
      [
        'AD 一身三用',
        '两边折得上，所以 AD 平分顶角 ∠A，平分底边 BC，还垂直于 BC。',
        '等腰三角形顶角的平分线、底边上的中线、底边上的高互相重合。',
      ],
    ],
    [
      '反过来：两个底角相等',
      { fold: 180 },
      [
        'AB = AC',
        '沿 ∠A 的平分线对折：∠B = ∠C，折过去两个三角形重合，AC 就落在 AB 上。',
        '等腰三角形的判定定理：有两个角相等的三角形，这两个角对的边也相等。',
      ],
    ],
  ],
  notes: '上下拖 A 改变高矮，AB 和 AC 一直相等。',
  slider: ['fold', [0, 180], 10, '拖橙点，右半边翻过去', [0, 90, 180], { format: (angle) => `${angle}°` }],
  draw({ top, fold, step }, { area, h }) {
    const g = sketch(area, fitBox(area, [-3.6, -1.3, 3.6, 5.3], { pad: 44 }));
    const [A, B, C, D]: Point[] = [
      [0, top],
      [-HALF, 0],
      [HALF, 0],
      [0, 0],
    ];
    const turned: Point = [
      HALF * Math.cos(fold * GEO_RAD),
      fold === 180 ? 0 : -LEAN * Math.sin(fold * GEO_RAD),
    ];
    g.fill([A, B, D], 'blue', 0.14);
    g.fill([A, turned, D], 'orange', 0.2);
    g.line(A, B, 'blue');
    g.line(B, D, 'blue');
    if (fold) g.outline([A, C, D], 'guide', { dash: true });
    g.line(A, turned, 'orange');
    g.line(D, turned, 'orange');
    g.line(A, D, step === 1 ? 'green' : 'ink', { dash: step !== 1 });
    markAngle(g, B, D, A, 56, 'blue');
    markAngle(g, turned, A, D, fold === 180 ? 72 : 56, 'orange');
    g.dot(B);
    g.dot(turned);
    g.name(B, 'B', 200);
    g.name(turned, 'C', fold > 90 ? 250 : 340);
    g.name(D, 'D', 270);
    g.name(A, 'A', 30);
    h.顶点.ride(g, (value) => [0, value]);
  },
};
