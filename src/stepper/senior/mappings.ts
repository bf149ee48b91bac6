import { board } from '../kit/board';
import { no, stepper, yes } from '../kit/model';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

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

const x8bij = stepper('类型', ['单射', '满射', '双射'], {
  i0: 2,
  fig: (stop) => {
    const chosen = [KINDS[1]![0], KINDS[0]![1], KINDS[0]![0]][stop];
    const g = board(5, 7, { foot: '只有一张格子同时占住“单射”和“满射”，那才叫双射' });
    for (const [c, name] of ['单射', '不单射'].entries())
      g.tile([1.5 + 2 * c, 0], name, 'ink', { bare: true });
    for (const [r, name] of ['满射', '不满射'].entries()) g.tile([0, 2 + 3 * r], name, 'ink', { bare: true });
    for (const [r, c] of [[0, 0], [0, 1], [1, 0], [1, 1]] as const) {
      const kind = KINDS[r]![c]!;
      const [x, y, on] = [1 + 2 * c, 2 + 3 * r, kind === chosen];
      const place = (side: number, k: number, n: number): Point => [x + side, y + 0.8 * (k - (n - 1) / 2)];
      g.tile([x + 0.5, y], '', on ? 'blue' : 'ink', { w: 2, h: 3 });
      g.tile([x + 0.1, y], kind.name, on ? 'blue' : 'grey', { w: 1.3, bare: true });
      for (const k of range(0, kind.images - 1)) g.dot(place(1.33, k, kind.images), 'red', { r: 3 });
      for (const [k, to] of kind.sent.entries()) {
        const from = place(0.74, k, kind.sent.length);
        g.dot(from, 'blue', { r: 3 });
        g.link(from, place(1.33, to, kind.images), on ? 'ochre' : 'guide', { width: 1.2 });
      }
    } // biome-ignore format: a table
  },
  caption: '四张格子，只有一个位置是双射（也就是唯一能整体掉头的那个）',
  cells: (stop) => [
    stop === 1 ? no('单射', '否', 17) : yes('单射', '是', 17),
    stop === 0 ? no('满射', '否', 17) : yes('满射', '是', 17),
  ],
  note: [
    '两个蓝点射向两个不同的红点，没有撞车，是单射；中间的红点空着，所以不满。$y=2^x$ 就是这样：x 不同，y 就不同，可是到不了 0 和负数。',
    '每个红点都有箭头射到，是满射；上面那个红点挨了两箭，所以不单。把 $y=x^2$ 看成全体实数到 $y\\ge0$ 的映射，就是这样：2 和 −2 都射中 4。',
    '不撞车，也不留空，两边的点就配成了对，这才能把箭头整个掉头。<b>满不满，要看右边写的是哪个集合</b>：$y=2^x$ 射向全体实数不满，射向正数就满了。',
  ],
});

const x8rinv = stepper('映射', ['多对一', '一一对应'], {
  i0: 1,
  fig: (paired) => {
    const sent = paired ? [0, 1, 2, 3] : [0, 1, 1, 3];
    const g = board(5, 6, {
      foot: paired
        ? ['不撞车、不留空 → 掉头仍是一一对应，逆映射才存在', 'blue']
        : [
            ['两个箭头撞到同一个点 →', 'red'],
            ['掉头后一个原像射出两支，不是映射', 'red'],
          ],
    });
    const columns = [[0, 'A'], [1.3, 'B'], [2.7, 'B'], [4, 'A']] as const; // biome-ignore format: a table
    for (const [x, name] of columns) {
      g.tile([x, 1], name, 'blue', { bare: true });
      for (const k of range(2, 5)) g.dot([x, k], name === 'A' ? 'blue' : 'red');
    }
    g.tile([0.65, 0], '原来的映射', 'ink', { w: 2, bare: true });
    g.tile([3.35, 0], '掉头之后', 'ink', { w: 2, bare: true });
    for (const [from, to] of sent.entries()) {
      const met = !paired && to === 1;
      g.link([0, from + 2], [1.3, to + 2], met ? 'red' : 'ochre');
      g.link([2.7, to + 2], [4, from + 2], met ? 'red' : 'blue');
    }
  },
  caption: '逆映射不是“把式子解一遍”，是把每一支箭头的方向全部翻过来',
  cells: (paired) => [
    paired ? yes('掉头后', '仍是映射') : no('掉头后', '不是映射'),
    paired ? yes('逆映射', '存在') : no('逆映射', '不存在'),
  ],
  note: (paired) =>
    paired
      ? '映射要求每个点只射一支箭。一一对应掉头以后，B 里每个点正好射一支，所以有逆映射。函数的逆映射就是反函数：$y=2x+1$ 掉头，是 $x=\\frac{y-1}2$。'
      : '掉头以后成了一对多：B 的第二个点射出两支，第三个点又一支也没有，两样都不许。$y=x^2$ 就卡在这里：4 该回到 2，还是 −2？<b>先剪掉一半</b>，只留 $x\\ge0$，掉头才得到 $\\sqrt x$；三角函数也要先剪。',
});

export const mappings = { x8bij, x8rinv };
