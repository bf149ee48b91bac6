import { clamp, directionOf, fmt, geoMod, nw, PIXELS, page, snapTo, turnable, unitPoint } from '../runtime';
import { drawCircle } from './sanjiao/circle';
import { drawHelix, helixPoint } from './sanjiao/helix';
import { COSINE, drawWave, pointsOf, SINE } from './sanjiao/wave';

const fiveText = (wave: typeof SINE) => pointsOf(wave).map(nw).join('、');

export default page({
  title: '单位圆与三角函数',
  init: { deg: 60, yaw: 22, pitch: 14 },
  readings: [
    [
      ['r-th', 'θ', ({ deg }) => `${deg}°`, 'orange'],
      ['r-sin', 'sin θ', ({ deg }) => fmt(unitPoint(deg)[1], 2), 'blue'],
      ['r-cos', 'cos θ', ({ deg }) => fmt(unitPoint(deg)[0], 2), 'green'],
    ],
  ],
  handles: {
    P: ['observe', (x, y) => ({ deg: snapTo(directionOf(x, y), 5) })],
    螺旋上的点: ['observe', 'deg', [0, 360], 5],
  },
  views: [
    {
      label: '单位圆',
      about: ['正弦函数与余弦函数'],
      steps: [
        [
          '拖圆上的 P 点，转一圈',
          {},
          [
            `P 的坐标是<br>${nw('(cos θ, sin θ)')}`,
            'P 在单位圆上，OP = 1。它的横坐标就是 cos θ，纵坐标就是 sin θ。',
            '角 α 的终边交单位圆于 P(x, y)，就规定 sin α = y，cos α = x。',
          ],
        ],
        [
          '看两条彩色线段：谁量 sin，谁量 cos',
          {},
          [
            `蓝色竖线量 ${nw('sin θ')}<br>绿色横线量 ${nw('cos θ')}`,
            'P 到 x 轴的距离是 |sin θ|，垂足到 O 的距离是 |cos θ|。正负号管方向：上正下负，右正左负。',
            'θ 转到哪儿，|sin θ| 和 |cos θ| 都不超过 1；每转 360°，两个值重来一遍。',
          ],
        ],
      ],
      notes: '拖 P 点沿单位圆转（每格 5°）；圆上的点 P 永远在圆上。',
      draw({ deg, step }, { area, h }) {
        h.P.at(drawCircle(area, deg, step === 1), ...unitPoint(deg));
      },
    },
    {
      label: '正弦曲线',
      about: ['正弦函数', '正弦函数、余弦函数的图象和性质', '函数 y=Asin(ωx+φ) 的图象'],
      steps: [
        [
          '拖 P 点，右边同步描出正弦曲线',
          {},
          [
            `圆上点的高度<br>就是 ${nw('sin θ')}`,
            '虚线把 P 的高度平着搬到右边。θ 从 0 走到 360°，描出来的就是 y = sin x。',
            'y = sin x（x ∈ R）的图象叫正弦曲线，周期是 2π。',
          ],
        ],
        [
          '看五个关键点：最高、零点、最低',
          {},
          [
            `五点定形：<br>${nw('0、π/2、π、3π/2、2π')}`,
            '从左到右：零点、最高点、零点、最低点、零点，用一条光滑的曲线连起来。',
            `[0, 2π] 上的五个点：${fiveText(SINE)}。`,
          ],
        ],
      ],
      notes: '圆的半径 = 右边纵轴 1 个单位长；虚线把 P 的高度搬到曲线上。',
      draw({ deg, step }, { area, h }) {
        h.P.at(drawWave(area, deg, SINE, step === 1), ...unitPoint(deg));
      },
    },
    {
      label: '余弦曲线',
      about: ['余弦函数'],
      steps: [
        [
          '拖 P 点，右边同步描出余弦曲线',
          {},
          [
            `把余弦线立到竖轴上<br>高度就是 ${nw('cos θ')}`,
            '余弦线先转到竖轴上量出高度，再平着搬到右边。θ 从 0 走到 360°，描出来的就是 y = cos x。',
            'y = cos x（x ∈ R）的图象叫余弦曲线，周期是 2π。',
          ],
        ],
        [
          '看五个关键点：最高、零点、最低',
          {},
          [
            `五点定形：<br>${nw('0、π/2、π、3π/2、2π')}`,
            '从左到右：最高点、零点、最低点、零点、最高点，用一条光滑的曲线连起来。',
            `[0, 2π] 上的五个点：${fiveText(COSINE)}。`,
          ],
        ],
      ],
      notes: '绿色虚线把余弦线转到竖轴量高度，再水平搬到右边曲线的对应点。',
      draw({ deg, step }, { area, h }) {
        h.P.at(drawWave(area, deg, COSINE, step === 1), ...unitPoint(deg));
      },
    },
    {
      label: '螺旋线',
      steps: [
        [
          '拖 P 点：点沿螺旋往前走，两副影子同时画',
          {},
          [
            `一个点，三个坐标<br>${nw('(θ, sin θ, cos θ)')}`,
            'P 沿 θ 轴往前走，在墙上升到 sin θ，在地面上伸到 cos θ。往前走 2π，正好绕 θ 轴一圈。',
            'θ 从 0 到 2π，P 绕完一圈：高低和前后都回到原来，所以周期是 2π。',
          ],
        ],
        [
          '看两条虚线：同一个点向两面投影',
          {},
          [
            `向墙投出 ${nw('sin θ')}，<br>向地面投出 ${nw('cos θ')}`,
            'P 顺着 cos 轴移到墙上，得 (θ, sin θ)；顺着 sin 轴移到地面，得 (θ, cos θ)。',
            '一条螺旋，两副影子：墙上是 y = sin x，地上是 y = cos x。',
          ],
        ],
      ],
      notes: '三根轴是 θ、sin、cos；在空白处拖动可以旋转。',
      draw(s, { area, h }) {
        drawHelix(area, s, s.deg, s.step === 1);
        h.螺旋上的点.ride(PIXELS, helixPoint(area, s));
      },
    },
  ],
  setup: (live) =>
    turnable(live, (dx, dy, { view, yaw, pitch }) =>
      view === 3 ? { yaw: geoMod(yaw + 0.32 * dx), pitch: clamp(pitch + 0.28 * dy, -70, 70) } : {},
    ),
});
