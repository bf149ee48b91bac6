import { C } from '../kit/colours';
import { namesOf, stepper } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** From a sample to what it says about everybody. */

const ALL = { men: 326, women: 386 };
const TOTAL = ALL.men + ALL.women;
/** How many of a sample of n are men. */
const men = (n: number) => Math.round((n * ALL.men) / TOTAL);
const rate = (n: number) => `${((100 * n) / TOTAL).toFixed(1)}%`;

const stqsamp = stepper('样本量 n', [20, 30, 40, 50, 60, 80, 100], {
  i0: 3,
  fmt: (n) => `样本量 n = ${n} 人`,
  fig: (n) => {
    const g = paper([-0.16, 1], [0, 2], {
      axes: '',
      title: `总体 ${TOTAL} 人：男 ${ALL.men} · 女 ${ALL.women}`,
      foot: `样本 n = ${n}：男 ${men(n)} 人，女 ${n - men(n)} 人`,
    });
    const rows = [['总体', 1.2, ALL.men, ALL.women], ['样本', 0.1, men(n), n - men(n)]] as const; // biome-ignore format: a table
    for (const [name, y, m, f] of rows) {
      const border = m / (m + f);
      g.rect([0, y], [border, y + 0.7], 'blue');
      g.rect([border, y], [1, y + 0.7], 'red');
      g.name([0, y + 0.35], name, 180);
      g.center([[border / 2, y + 0.35]], `男 ${m}`, 'blue');
      g.center([[(1 + border) / 2, y + 0.35]], `女 ${f}`, 'red');
    }
  },
  caption: (n) => `每层都按同一比例（约 ${rate(n)}）抽取`,
  cells: (n) => [
    ['男生名额', `${men(n)} 人`],
    ['女生名额', `${n - men(n)} 人`],
    ['抽样比', rate(n)],
  ],
  ask: '样本量翻一倍，下面那根条的分界会挪到右边去吗？先猜，再拖。',
  note: (n) =>
    `男 $\\frac{326}{712}\\times${n}\\approx${men(n)}$，女 $\\frac{386}{712}\\times${n}\\approx${n - men(n)}$。两根条的分界上下几乎对齐：样本里的男女比例，和全体只差一点点，因为人数要取整数。` +
    '从 712 人里随便抽，有时会碰巧抽到一大半男生，平均身高就偏高；分层就堵住了这种碰巧。<b>每层里面，还是要随机抽</b>，不能挑前几名。',
});

/** Monthly water use of 100 households in nine classes, 3 wide, from 1.2 on. */
const HOUSEHOLDS = [23, 32, 13, 9, 9, 5, 3, 4, 2];
const FEATURES = [
  { name: '众数', at: 5.7, how: '最高矩形中点', look: '最高矩形' },
  { name: '中位数', at: 6.73125, how: '左右面积各 0.5', look: '面积对半分' },
  { name: '平均数', at: 8.94, how: '各中点×面积', look: '中点×面积' },
];

const stqest = stepper('看哪个特征量', namesOf(FEATURES), {
  i0: 1,
  fig: (feature) => {
    const { name, at, how } = FEATURES[feature]!;
    const g = paper([1.2, 28.2], [0, 34], {
      axes: 'x',
      ticksX: [1.2, 7.2, 13.2, 19.2, 25.2],
      title: [`${name} ≈ ${at.toFixed(1)}（${how}）`, 'red'],
    });
    for (const [k, households] of HOUSEHOLDS.entries()) {
      const [from, to] = [1.2 + 3 * k, 4.2 + 3 * k];
      const half = feature === 1 ? Math.min(Math.max(at, from), to) : from;
      if (half > from) g.rect([from, 0], [half, households], 'orange', 0.5);
      if (half < to) g.rect([half, 0], [to, households], 'blue', feature === 0 && k === 1 ? 0.7 : 0.35);
      if (feature === 2) g.dot([from + 1.5, households / 2], 'red', { r: 2.4 });
    }
    g.upright(at, 'red', { width: 1.6 });
  },
  caption: '纵轴＝频率/组距，组距 3：矩形面积＝频率，总面积为 1',
  cells: (feature) => [
    [FEATURES[feature]!.name, `≈ ${FEATURES[feature]!.at.toFixed(1)}`],
    ['看什么', FEATURES[feature]!.look, 13],
  ],
  note: [
    '100 户里有 32 户落在 4.2 到 7.2 之间，这根最高，众数就取它的中点 $\\frac{4.2+7.2}2=5.7$。它只告诉你哪一段户数最多：只要这根还最高，别的柱子怎么变，它都不动。',
    '第一根面积 0.23，不到一半；加上第二根是 0.55，过了。所以中位数在第二根里，还差 0.27：$4.2+3\\times\\frac{0.5-0.23}{0.32}\\approx6.7$。<b>右边那几户用得再多，它也不动</b>。',
    '每根的中点乘它的面积，再相加：$2.7\\times0.23+5.7\\times0.32+\\cdots+26.7\\times0.02=8.94$。右边长长的尾巴把它拉了过去，所以平均数 > 中位数 > 众数。收入也是这样：大多数人都不到平均数。',
  ],
});

const BANDS = [
  { name: '偏瘦', from: 15, colour: 'blue' },
  { name: '正常', from: 18.5, colour: 'green' },
  { name: '偏胖', from: 24, colour: 'orange' },
  { name: '肥胖', from: 28, colour: 'red' },
] as const;
/** A limit belongs to the band above it. */
const band = (bmi: number) => BANDS.filter(({ from }) => bmi >= from).at(-1)!;
const weight = (bmi: number) => `${(2.89 * bmi).toFixed(1)} kg`;

const stqcase = stepper('BMI 值', range(16, 32), {
  i0: 6,
  fmt: (bmi) => `BMI = ${bmi.toFixed(1)}`,
  fig: (bmi) => {
    const g = paper([15, 33], [0, 3], { axes: '', foot: `若身高 1.70 m → 体重约 ${weight(bmi)}` });
    for (const [k, { name, from, colour }] of BANDS.entries()) {
      const to = BANDS[k + 1]?.from ?? 33;
      g.rect([from, 0.6], [to, 1.7], colour, name === band(bmi).name ? 0.6 : 0.2);
      g.center([[(from + to) / 2, 1.15]], name, colour);
      g.name([from, 0.6], from, -90);
    }
    g.name([33, 0.6], 33, -90);
    g.arrow([bmi, 2.6], [bmi, 1.75], 'red');
    g.name([bmi, 2.6], `BMI = ${bmi.toFixed(1)}`, 90, 'red', 3);
  },
  caption: 'BMI = 体重(kg) ÷ 身高²(m²)：18.5 / 24 / 28 是三处分界',
  cells: (bmi) => [
    ['BMI', bmi.toFixed(1)],
    ['档位', band(bmi).name, 17, C[band(bmi).colour]],
    ['1.70 m 体重', weight(bmi), 15],
  ],
  note:
    '分界点归右边一档：BMI 正好 24，算偏胖。这几个数是给成年人定的，<b>还在长个子的人要按年龄另查表</b>。' +
    '写一份统计报告，分四段：标题；前言，说清问了谁、怎么抽的；主体，放图表、平均数和标准差；结尾，提建议。「抽了 40 人，6 人偏瘦」要连抽样办法一起写，别人才知道能不能当真。',
});

export const samples = { stqsamp, stqest, stqcase };
