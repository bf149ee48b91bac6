import { board } from '../kit/board';
import { stepper } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** What a probability is: a share of equally likely outcomes, and what frequencies settle at. */

/** A hundred outcomes, ten in a row. A is the four columns on the left, B has always 50 outcomes. */
function outcomes(common: number) {
  const [inA, outsideA] = [(column: number) => column < 4, (column: number) => column >= 4];
  let [left, right] = [common, 50 - common];
  return range(0, 99).map((id) => {
    const column = id % 10;
    const inB = (inA(column) && left-- > 0) || (outsideA(column) && right-- > 0);
    return { column, row: Math.floor(id / 10), inA: inA(column), inB };
  });
}

const pcond = stepper('交叠点数', [10, 15, 20, 25, 30, 35, 40], {
  i0: 2,
  fig: (common) => {
    const g = board(10, 10, {
      legend: { blue: 'A：40 点', orange: 'B：50 点', red: `交：${common} 点` },
    });
    for (const { column, row, inA, inB } of outcomes(common))
      g.dot([column, row], inA ? (inB ? 'red' : 'blue') : inB ? 'orange' : 'cross', { r: 5.4 });
    g.line([3.5, -0.5], [3.5, 9.5], 'guide', { width: 1.2, dash: true });
  },
  caption: '共 100 点。红的两边都算：A 是蓝加红，B 是橙加红',
  cells: (common) => [
    ['P(AB)', (common / 100).toFixed(2)],
    ['P(B|A)=P(AB)/P(A)', (common / 40).toFixed(3)],
    ['P(A|B)=P(AB)/P(B)', (common / 50).toFixed(3)],
  ],
  note: (common) =>
    `P(A) = 0.40、P(B) = 0.50 一直没变，变的只有交叠：现在 ${common} 个。知道 A 发生了，虚线右边就不用看了，只在 40 个点里数：` +
    `$P(B\\mid A)=\\dfrac{${common}}{40}=${(common / 40).toFixed(3)}$，<b>分母不再是 100</b>。` +
    (common === 20
      ? '它正好等于 P(B)：A 发生不发生，B 的机会都一样，这就叫独立。'
      : common === 40
        ? 'A 的点全是红的：A 一发生，B 就一定发生。反过来不一定，B 还有 10 点在 A 外面。'
        : `它${common > 20 ? '比' : '不到'} P(B) = 0.5${common > 20 ? ' 大' : ''}：A 一发生，B 就${common > 20 ? '更容易' : '更难'}发生。`),
});

/** Heads among the first k of a fixed series of tosses, which is as irregular as a coin. */
function frequencies(n: number): number[] {
  let heads = 0;
  return range(1, n).map((k) => {
    if ((k * k * Math.SQRT2) % 1 < 0.5) heads++;
    return heads / k;
  });
}

const x9bfrq = stepper('试验次数', [20, 200, 2000], {
  fmt: (n) => `n = ${n}`,
  fig: (n) => {
    const g = paper([0, n], [0, 1], {
      title: [`n = ${n}`, '横轴是试验次数，纵轴是频率；金线是 0.5'],
      ticksY: [0, 0.5, 1],
    });
    const points = frequencies(n).map((f, k): Point => [k + 1, f]);
    g.level(0.5);
    g.path(n > 200 ? points.filter((_, k) => k % 12 === 0) : points, 'blue', { width: 1.6 });
  },
  caption: '次数多了，频率就在那条常数线旁边稳下来 —— 这就是概率：频率的“稳定值”',
  cells: (n, stop) => [
    ['n', n],
    ['摆动幅度', ['大', '中', '很小'][stop]!],
  ],
  note: [
    '蓝线是抛到第 k 次时正面占了多少。开头每一次都能把它拉动一大截：抛 1 次，频率只能是 0 或 1。<b>头 9 次只有 3 次正面，说明不了硬币有毛病</b>。',
    '前面那几下大的摆动，都挤到左边去了，后来多一次少一次，频率几乎不动。金线是概率 0.5，它不随试验变；变的是频率。',
    '线贴在 0.5 上了。可是「贴近」说的是比值：2000 次里，正面比一半多出 20 次很平常，除以 2000 才剩 0.01。<b>下一次还是猜不准</b>，连出五次正面，第六次照样一半对一半。',
  ],
});

const SCENES = [
  { heading: '掷骰子：6 个等可能结果', cells: ['1', '2', '3', '4', '5', '6'], event: ['1', '3', '5'], name: '奇数点' },
  { heading: '摸球：先列全再数', cells: ['红1', '红2', '红3', '白1', '白2'], event: ['红1', '红2', '红3'], name: '红球' },
  { heading: '抛两次：4 个等可能结果', cells: ['正正', '正反', '反正', '反反'], event: ['正正', '反反'], name: '两次相同' },
]; // biome-ignore format: a table

const x9bsamp = stepper('场景', ['掷骰', '摸球', '抛两次'], {
  fig: (scene) => {
    const { heading, cells, event } = SCENES[scene]!;
    const g = board(3, 2, { title: heading, foot: '蓝色是事件 A 包含的结果；P(A) = A 的个数 ÷ 总数' });
    for (const [k, word] of cells.entries())
      g.tile([k % 3, Math.floor(k / 3)], word, event.includes(word) ? 'blue' : 'ink');
  },
  caption: '等可能模型只做两件事：列全样本空间、数事件里的结果',
  cells: (scene) => [
    ['样本空间', `${SCENES[scene]!.cells.length} 个结果`],
    ['事件', SCENES[scene]!.name, 12],
  ],
  note: [
    '六个面一样可能，奇数占三个，所以是 $\\frac36$。换成两颗骰子的点数和，2 到 12 有 11 个值，却<b>不是一样可能</b>：7 有六种掷法，2 只有一种。',
    '三个红球要分开数。只列「红、白」两种结果，就会算成一半；一个个列出来，才看得见是 $\\frac35$。',
    '「一正一反」要算两个：先正后反，先反后正。漏掉一个，四种就成了三种，「两次相同」会错成 $\\frac23$，其实是 $\\frac24$。',
  ],
});

export const chance = { pcond, x9bfrq, x9bsamp };
