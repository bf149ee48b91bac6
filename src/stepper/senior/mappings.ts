import { C } from '../kit/colours';
import { no, oneOf, stepper, yes } from '../kit/model';
import { range } from '../kit/plot';
import { arrow, dot, rect, text } from '../kit/svg';

interface Kind {
  name: string;
  /** How many images there are, and which of them each preimage is sent to. */
  images: number;
  sent: readonly number[];
}
/** Onto in the first row, one-to-one in the first column. */
const KINDS: readonly (readonly Kind[])[] = [
  [
    { name: '双射', images: 3, sent: [1, 0, 2] },
    { name: '满射但不单', images: 2, sent: [0, 0, 1] },
  ],
  [
    { name: '单射不满', images: 3, sent: [0, 2] },
    { name: '都不是', images: 3, sent: [0, 0, 1] },
  ],
];

const x8bij = stepper({
  lab: '类型',
  vals: range(0, 2),
  i0: 2,
  fmt: oneOf('单射', '满射', '双射'),
  fig: (stop) => {
    const chosen = [KINDS[1]![0], KINDS[0]![1], KINDS[0]![0]][stop];
    return [
      ['单射', '不单射'].map((name, c) => text(130 + 132 * c, 24, name, C.slate, 'middle')),
      ['满射', '不满射'].map((name, r) => text(24, 66 + 70 * r, name)),
      KINDS.map((row, r) =>
        row.map((kind, c) => {
          const [x, y, on] = [68 + 132 * c, 32 + 70 * r, kind === chosen];
          const height = (k: number, n: number) => y + 32 + 18 * (k - (n - 1) / 2);
          return [
            rect(x, y, 126, 64, on ? '#EAF2FB' : '#FBFCFE', { stroke: on ? C.blue : '#C9D6E3', round: 6 }),
            text(x + 8, y + 36, kind.name, on ? C.blueInk : C.grey),
            kind.sent.map((to, from) => [
              dot(x + 78, height(from, kind.sent.length), C.blue, 3),
              arrow(
                x + 82, height(from, kind.sent.length), x + 109, height(to, kind.images),
                on ? C.ochre : C.axis, 1.2, [6, 0.4],
              ), // biome-ignore format: two ends
            ]),
            range(0, kind.images - 1).map((k) => dot(x + 113, height(k, kind.images), C.red, 3)),
          ];
        }),
      ),
    ];
  },
  caption: '四张格子，只有一个位置是双射（也就是唯一能整体掉头的那个）',
  cells: (stop) => [
    stop === 1 ? no('单射', '否', 17) : yes('单射', '是', 17),
    stop === 0 ? no('满射', '否', 17) : yes('满射', '是', 17),
  ],
  note: (stop) =>
    [
      '两个蓝点射向两个不同的红点，没有撞车，是单射；中间的红点空着，所以不满。$y=2^x$ 就是这样：x 不同，y 就不同，可是到不了 0 和负数。',
      '每个红点都有箭头射到，是满射；上面那个红点挨了两箭，所以不单。把 $y=x^2$ 看成全体实数到 $y\\ge0$ 的映射，就是这样：2 和 −2 都射中 4。',
      '不撞车，也不留空，两边的点就配成了对，这才能把箭头整个掉头。<b>满不满，要看右边写的是哪个集合</b>：$y=2^x$ 射向全体实数不满，射向正数就满了。',
    ][stop]!,
});

const x8rinv = stepper({
  lab: '映射',
  vals: [0, 1],
  i0: 1,
  fmt: oneOf('一对多', '一一对应'),
  fig: (paired) => {
    const sent = paired ? [0, 1, 2, 3] : [0, 1, 1, 3];
    const y = (k: number) => 56 + 25 * k;
    const tint = (to: number, plain: string) => (!paired && to === 1 ? C.red : plain);
    const column = (x: number, name: string, colour: string) => [
      text(x, 40, name, C.blueInk, 'middle'),
      range(0, 3).map((k) => dot(x, y(k), colour, 4)),
    ];
    return [
      text(93, 20, '原来的映射', C.slate, 'middle'),
      text(247, 20, '掉头之后', C.slate, 'middle'),
      sent.map((to, from) => [
        arrow(54, y(from), 134, y(to), tint(to, C.ochre), 1.4, [7, 0.4]),
        arrow(208, y(to), 288, y(from), tint(to, C.blue), 1.4, [7, 0.4]),
      ]),
      column(48, 'A', C.blue),
      column(140, 'B', C.red),
      column(202, 'B', C.red),
      column(294, 'A', C.blue),
      paired
        ? text(170, 164, '不撞车、不留空 → 掉头仍是一一对应', C.blue, 'middle')
        : text(170, 164, '两个箭头撞到同一个点 → 掉头后一点射出两支', C.red, 'middle'),
    ];
  },
  caption: '逆映射不是“把式子解一遍”，是把每一支箭头的方向全部翻过来',
  cells: (paired) => [
    paired ? yes('掉头后', '仍是映射') : no('掉头后', '不是映射'),
    paired ? yes('逆映射', '存在') : no('逆映射', '不存在'),
  ],
  note: (paired) =>
    paired
      ? '映射要求每个点只射一支箭。一一对应掉头以后，B 里每个点正好射一支，所以有逆映射。函数的逆映射就是反函数：$y=2x+1$ 掉头，是 $x=\\frac{y-1}2$。'
      : '掉头以后成了一对多：B 的第二个点射出两支，第三个点又一支也没有，两样都不许。$y=x^2$ 就卡在这里：4 该回到 2，还是 −2？<b>先剪掉一半</b>，只留 $x\\ge0$，掉头才得到 $\\sqrt x$。',
});

export const mappings = { x8bij, x8rinv };
