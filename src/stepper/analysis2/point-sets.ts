import { type Cell, no, stepper, yes } from '../kit/model';
import { equals } from '../kit/num';
import { paper, sketch } from '../kit/paper';
import { range } from '../kit/plot';

/** The lectures on point sets, limits and continuity in several variables. */

const bl = stepper('δ', [0.15, 0.3, 0.4, 0.5, 0.6, 0.8], {
  i0: 4,
  fmt: (delta) => delta.toFixed(2),
  fig: (delta) => {
    const isInside = delta <= 0.5;
    const colour = isInside ? 'blue' : 'red';
    const g = sketch([-1.4, 1.4], [-1, 1], {
      title: 'D：|x| < 1（开圆盘）',
      foot: [`δ = ${delta.toFixed(2)}　${isInside ? '整团都在 D 里' : '球已经探出边界'}`, colour],
    });
    g.circle([0, 0], 1, 'guide', { dash: true, fill: 'face' });
    g.circle([0.5, 0], delta, colour, isInside ? { fill: 'blueWash' } : {});
    g.line([0.5, 0], [1, 0], 'gold');
    g.name([1, 0], '到边界 0.5', 0, 'gold');
    g.dot([0.5, 0], colour, { name: 'a', toward: 180 });
  },
  cells: (delta) => [
    ['δ', delta.toFixed(2)],
    ['a 到边界', '0.5000'],
    delta <= 0.5
      ? yes('整团在里面？', delta < 0.5 ? '是（δ 留有余量）' : '是（正好够）')
      : no('整团在里面？', '否（探出边界）'),
  ],
  note:
    '开集的定义就是这句话：$D$ 里的<b>每一个</b>点 $a$，都有一个半径 $\\delta>0$，使 $O(a,\\delta)\\subset D$。不必找最大的 $\\delta$，够用就行。' +
    '点离边界越近，能用的半径越小，可总是正数。',
});

/** How many balls of radius r cover [0, 1], end points included. */
const ballsNeeded = (r: number) => Math.floor(1 / (2 * r)) + 1;

const cv = stepper('r', [0.5, 0.25, 0.125, 0.0625, 0.03125], {
  i0: 1,
  fig: (r) => {
    const k = ballsNeeded(r);
    const g = paper([-0.3, 1.3], [0, 0.6], {
      equal: true,
      axes: 'x',
      ticksX: [0, 1],
      title: `半径 r = ${r} 的开球，一共 ${k} 个就把 [0, 1] 盖住了`,
      foot: '两个端点也在集合里，一样要盖住',
    });
    for (const j of range(0, k - 1)) {
      const centre = (j + 0.5) / k;
      g.trace((t) => [centre + r * Math.cos(t), r * Math.sin(t)], [0, Math.PI], 'blue', { width: 1.6 });
    }
    g.line([0, 0], [1, 0], 'ochre', { width: 4 });
    g.dots([[0, 0], [1, 0]], 'ochre'); // biome-ignore format: two points
  },
  cells: (r) => [['球半径 r', r], ['用几个球盖完', ballsNeeded(r)], yes('够不够', '有限，且盖满')],
  note: (r) =>
    r > 0.04
      ? '弧下面的小开区间，两头都伸出去一点，才盖得住 0 和 1。把 $r$ 再往小拖，看个数。'
      : '紧集的第三条等价说法：任给一族盖住它的开集，都挑得出<b>有限</b>个，照样盖满。这里 $r$ 越小，球越多，可每个 $r$ 都只用有限个，从来不会“必须用无穷多个才盖得满”。' +
        '换成开区间 $(0,1)$ 就不行：用 $\\left(\\frac1j,1\\right)$（$j=2,3,4,\\cdots$）去盖，挑出有限个，最左边总有一截露在外面。',
});

const alongLine = (k: number) => k / (1 + k * k);

const line = (k: number) => `y = ${k === 1 ? '' : k}x`;

const pt2 = stepper('k', [0.5, 1, 2, 3, 5], {
  i0: 2,
  fig: (k) => {
    const g = paper([-1.4, 1.4], [-0.8, 1], {
      equal: true,
      names: ['x', 'y'],
      legend: { blue: `${line(k)} → ${alongLine(k).toFixed(3)}`, gold: 'y = x² → 0' },
    });
    g.straight(k, 0);
    g.curve((x) => x * x, 'gold', { dash: true });
    g.dot([0, 0], 'red', { name: '原点' });
  },
  cells: (k) => [[`沿 ${line(k)}`, alongLine(k).toFixed(3)], ['沿 y = x²', '0.000'], no('连续吗', '不连续')],
  ask: '图的上面，写着沿两条路各得几。先拖 $k$，看直线上的那个数。',
  note:
    '$f(x,y)=\\frac{xy}{x^2+y^2}$，原点处规定为 0。沿 $y=kx$ 走向原点，极限是 $\\frac k{1+k^2}$，<b>随 $k$ 变</b>；沿 $y=x^2$ 走，极限是 0。' +
    '两条路走出两个数，极限就不存在，在原点也就不连续。',
});

const ec = stepper('a', [1, 0.5, 0.25, 0.1, 0.05, 0.02], {
  i0: 2,
  fig: (a) => {
    const g = paper([0, 1.05], [0, 55], {
      ticksX: [0, 1],
      ticksY: [10, 50],
      title: a < 1 ? [`左端相差 ${(1 / a - 1 / (a + 0.01)).toFixed(2)}`, 'red'] : '区间里已经没有点',
      foot: `x：${a} → 1　f = 1/x　δ = 0.01`,
    });
    g.upright(a, 'guide');
    if (a < 1) g.curve((x) => 1 / x, 'blue', { x: [a, 1] });
    if (a < 1) g.line([a, 1 / a], [a, 1 / (a + 0.01)], 'red', { width: 5 });
  },
  cells: (a) => [
    ['区域', `(${a}, 1)`, 13],
    ['差不超过（δ=0.01）', (0.01 / a ** 2).toFixed(3)],
    a < 1 ? yes('一致连续？', '是') : ['一致连续？', '没有点可比', 13],
  ],
  ask: '从左端往右走 0.01，降下的高画成红段，现在还短得看不见。往右拖，左端就往 0 挪。',
  note:
    '$f=\\frac1x$ 在闭区间 $[a,1]$ 上一致连续，这是紧集白送的；$(a,1)$ 是其中一部分，也就一致连续。把左端往 0 挪，同样的 $\\delta=0.01$，左端的差是 $\\frac\\delta{a(a+\\delta)}$，比 $\\frac\\delta{a^2}$ 小，却越来越大。' +
    '真到了 $(0,1)$，没有一个 $\\delta$ 够用，一致连续就丢了。所以「紧」不是装饰：有了它，有界、取到最值、一致连续才都有保证。',
});

const cn = stepper('w', [0.5, 0.25, 0.1, 0.03, 0], {
  i0: 1,
  fmt: (w) => w.toFixed(2),
  fig: (w) => {
    const g = sketch([0, 6], [0.4, 2.6], {
      foot: w > 0 ? ['中间连着一条通道 → 一整块，连通', 'green'] : ['通道宽度为 0 → 断成两块，不连通', 'red'],
    });
    if (w > 0) g.fill([[1.5, 1.5 - w], [4.5, 1.5 - w], [4.5, 1.5 + w], [1.5, 1.5 + w]], 'shade', 1); // biome-ignore format: four corners
    for (const x of [1.5, 4.5]) g.circle([x, 1.5], 1, 'shade', { fill: 'shade' });
    g.dot([1.3, 1.5], 'blue', { name: 'A', toward: 90 });
    g.dot([4.7, 1.5], 'blue', { name: 'B', toward: 90 });
  },
  cells: (w) => {
    const cell = (label: string, good: string, bad: string): Cell =>
      w > 0 ? yes(label, good) : no(label, bad);
    return [['通道宽', w.toFixed(2)], cell('A→B 有路？', '有', '没有'), cell('连通？', '连通', '不连通')];
  },
  ask: '把通道一档一档收窄，每一档都试着从 $A$ 走到 $B$。',
  note:
    '通道不管多窄，只要还有宽度，就能在集合里用一条连续曲线把两点连起来，这叫<b>道路连通</b>。一个开集要是不连通，就能拆成两个不相交的非空开集。' +
    '连续函数扯不断连通的集合；集合又紧又连通，函数的值就恰好填满闭区间 $[m,M]$。',
});

/** The terms of a bounded sequence, all inside [0.04, 0.96]. */
const term = (k: number) => 0.5 + 0.46 * Math.sin(2.399963 * k);

/** [0, 1] and the halves kept: each time the one that holds more of the first 400 terms. */
function halvings(times: number): [a: number, b: number][] {
  const kept: [number, number][] = [[0, 1]];
  for (let cut = 0; cut < times; cut++) {
    const [a, b] = kept[cut]!;
    const m = (a + b) / 2;
    const count = (from: number, to: number) =>
      range(1, 400).filter((k) => term(k) >= from && term(k) < to).length;
    kept.push(count(m, b) > count(a, m) ? [m, b] : [a, m]);
  }
  return kept;
}

const bw11 = stepper('d', [1, 2, 3, 4, 5], {
  i0: 1,
  fig: (d) => {
    const row = (t: number): readonly [number, string] => [5 - t, t ? `第${t}次` : '原区间'];
    const g = paper([0, 1], [-1.4, 5.2], {
      axes: '',
      ticksY: range(0, d).map(row),
      title: `每次二分只留"人最多"的那半${d < 5 ? '' : '，永不空'}`,
      foot: `第 ${d} 次后：长度 = 1/${2 ** d} ${equals(1 / 2 ** d, 4)}`,
    });
    for (const [t, [a, b]] of halvings(d).entries())
      g.line([a, 5 - t], [b, 5 - t], t ? 'blue' : 'hidden', { width: 7 });
    g.name([0, -1.4], 0, 90, 'guide');
    g.name([1, -1.4], 1, 90, 'guide');
  },
  cells: (d) => [
    ['二分次数', d],
    ['区间长度', (1 / 2 ** d).toFixed(4)],
    ['区间起点', halvings(d)[d]![0].toFixed(4)],
  ],
  ask: '每切一次，留下蓝色的一段。往右拖，读中间一格。',
  note:
    '有界的数列跑不出某个区间，这里是 $[0,1]$。切一刀，两半里至少有一半装着无穷多项，留下它，再切。区间的长度趋于 0，里面却从来不空，抓住的那个公共点就是<b>聚点</b>（这里各项都不相同），有一个子列收敛于它。' +
    '在 $\\mathbf R^n$ 里，把线段换成方框，每个坐标都切，道理一样。只要有界就够了；想让极限也留在集合里，集合还得是<b>闭</b>的。两样都有，就是紧集。',
});

export const pointSets = { bl, cv, pt2, ec, cn, bw11 };
