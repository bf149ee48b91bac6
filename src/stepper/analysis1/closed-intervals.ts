import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { equals } from '../kit/num';
import { paper } from '../kit/paper';

/** The quick cards on what a continuous function can't help doing on a closed interval. */

const wave = (t: number) => 1.2 + 0.8 * Math.sin(2 * Math.PI * t);

const m3cbdd = stepper('M', [1, 1.4, 1.8, 2, 2.4, 3], {
  i0: 3,
  fmt: (m) => m.toFixed(1),
  fig: (m) => {
    const g = paper([0, 1.2], [-3.3, 3.3], { axes: 'x', ticksX: [0, 1] });
    const colour = m >= 2 ? 'green' : 'red';
    g.level(m, colour, { name: `M = ${m.toFixed(1)}`, toward: 90 });
    g.level(-m, colour, { name: '−M', toward: -90 });
    g.curve(wave, 'blue', { x: [0, 1] });
    for (const end of [0, 1]) g.dot([end, wave(end)], 'blueInk');
  },
  caption: 'M 要是太低，总有一个鼓包冲出界外 —— 界必须够高',
  cells: (m) => [
    ['候选界 M', m.toFixed(2)],
    ['曲线实际最高', m >= 2 ? '2.000' : '高过 M'],
    m >= 2 ? yes('这界管用吗', '管用') : no('这界管用吗', '不够'),
  ],
  note: (m) =>
    `在闭区间上处处连续，就一定有界${m < 2 ? '。曲线冒出了上面那条虚线，是这个 M 还不够，再往上抬。' : '，这里最省的界就是最高点的 2。'}` +
    '<b>少了「闭」不行</b>：$\\frac1x$ 在 (0, 1) 上处处连续，你说哪个界，它都能在 0 旁边冲过去。',
});

const hill = (t: number) => 1.6 - 2 * (t - 0.5) ** 2;

const m3cmax = stepper('x', [0.1, 0.25, 0.4, 0.5, 0.6, 0.75, 0.9], {
  i0: 3,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const g = paper([0, 1], [0, 1.7], {
      axes: 'x',
      ticksX: [0, 0.5, 1],
      title: 'f(x) = 1.6 − 2(x − 0.5)²',
    });
    g.curve(hill);
    for (const end of [0, 1]) g.dot([end, hill(end)], 'blueInk');
    g.drop([t, hill(t)], 'x', 'gold');
    g.dot([t, hill(t)], 'gold', { r: 4.2 });
    // The top is named once it has been reached.
    if (t >= 0.5) {
      g.upright(0.5, 'green');
      g.dot([0.5, 1.6], 'green', { name: '最大值 1.6', toward: 90 });
    }
  },
  caption: '闭区间上连续：最高点、最低点都真的取得到（不是只到上确界）',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['f(x)', hill(t).toFixed(3)],
    t === 0.5
      ? yes('这一档', '就是最大值', 12)
      : ['这一档', t < 0.5 ? '还没到顶' : '不是最大值', 12, C.ochre],
  ],
  note: (t) =>
    (t < 0.9
      ? '两头是实心点：0 和 1 也在区间里，那里的高度也要比。'
      : '最高点在 0.5。最低点有两个，在两头，高 1.1：把 0 和 1 挖掉，这个值就再也取不到，只能越来越近。') +
    '<b>有界只说装得下，最值说的是碰得到</b>。',
});

const root = (t: number) => 1.35 * Math.sqrt(t);

/** Two points of 1.35√x at the distance d: from 1.2 on, and from 0 on, where the curve is steepest. */
const m3unicrit = stepper('d', [0.5, 0.3, 0.2, 0.1, 0.05], {
  i0: 2,
  fmt: (d) => d.toFixed(2),
  fig: (d) => {
    const g = paper([0, 2], [0, 2], {
      axes: 'x',
      ticksX: [0, 1, 2],
      title: `这里用 y = 1.35√x${d < 0.5 ? '：即使在 0 附近也不“陡到失控”' : ''}`,
    });
    g.curve(root);
    for (const from of [0, 1.2]) {
      const corner = [from + d, root(from)] as const;
      g.line([from, root(from)], corner, 'gold', { width: 1.4, dash: true });
      g.line(corner, [from + d, root(from + d)], 'red', { width: 2.4 });
      for (const t of [from, from + d]) g.dot([t, root(t)], 'blueInk');
      g.name(corner, `从 ${from} 起，差 ${equals(root(from + d) - root(from), 2)}`, 0);
    }
  },
  caption: (d) =>
    d < 0.5
      ? '两点横向距离变小，纵向那段红差也变小 —— 不论 x 在哪儿'
      : '两对点，横着都相隔 d；红线是函数值的差',
  cells: (d) => [
    ['两点距离', d.toFixed(2)],
    ['函数值差', (root(1.2 + d) - root(1.2)).toFixed(4)],
    yes('是否一致', '是'),
  ],
  ask: '两对点，横着隔得一样远。红线有多长，写在旁边。',
  note:
    '从 0 起的一对差得最多，是 $1.35\\sqrt d$；它小于 $\\varepsilon$，别处就都小于 $\\varepsilon$，一个 $\\delta$ 管住了整段。' +
    '换成数列来说：<b>两列点的距离趋于 0，函数值的差就一定趋于 0</b>。',
});

const toTheWall = (t: number) => 1 / (1 - t);

/** 1/(1 − x) on (0, 1): the last two stops lie above the picture. */
const m3uniopen = stepper('x', [0.5, 0.7, 0.85, 0.93, 0.97, 0.99], {
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const isInView = toTheWall(t) < 16;
    const g = paper([0, 1.05], [0, 16], {
      axes: 'x',
      ticksX: [[0, 'a = 0'], [1, 'b = 1（端点）']], // biome-ignore format: two ends
      title: isInView ? '红线是 x = 1，那里没有函数值' : [`f(${t.toFixed(2)}) 在画面上方`, 'gold'],
    });
    g.upright(1, 'red');
    g.curve(toTheWall, 'blue', { x: [0, 0.99] });
    g.drop([t, Math.min(toTheWall(t), 16)], 'x', 'gold');
    g.dot(isInView ? [t, toTheWall(t)] : [t, 0], 'gold', { r: 4.2 });
  },
  caption: 'f(x) = 1/(1 − x)：越靠近 b 越疯长，端点极限不存在',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['f(x)', toTheWall(t).toFixed(2)],
    no('一致连续吗', '否（端点炸了）', 12),
  ],
  note: (t) =>
    (t < 0.99
      ? '这个函数在 (0, 1) 上处处连续：每一处都找得到自己的 $\\delta$。'
      : '0.97 和 0.99 只差 0.02，函数值从 33 跳到 100；再往右，还会差得更多。一个 $\\delta$ 管不住整段。') +
    '在有限的 (a, b) 上连续的函数，<b>一致连续恰好等于两头的单侧极限都存在</b>（是实数）：把两个极限补上，就成了闭区间上的连续函数。',
});

export const closedIntervals = { m3cbdd, m3cmax, m3unicrit, m3uniopen };
