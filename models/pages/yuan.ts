import {
  angleOver,
  circleAngles,
  clamp,
  cyclicAngles,
  directionOf,
  equals,
  type FigureLayout,
  fit,
  fitBox,
  fmt,
  geoDiff,
  geoMod,
  num,
  onCircle,
  type PageHandle,
  page,
  type Side,
  scene,
  sketch,
  svg,
  unitPoint,
} from '../runtime';

const RADIUS = 3;
const lay = () => fit(svg, [-3.35, -3.6, 3.35, 3.35], { pad: 76, area: { w: 0.6 } });

/** Lets a handle slide along the circle, at a direction in degrees. */
function slide(handle: PageHandle, L: FigureLayout, direction: number): void {
  const [x, y] = unitPoint(direction);
  handle.at(L, RADIUS * x, RADIUS * y).constrain(onCircle([L.X(0), L.Y(0)], RADIUS * L.unit));
}

/** C keeps 5° off the chord's ends, where there is no angle; it then goes on between them. */
function besideChord(direction: number, A: number, B: number): number {
  let d = direction;
  if (geoDiff(d, A) < 5) d = A + 5;
  if (geoDiff(d, B) < 5) d = B - 5;
  return geoMod(d);
}

/** Half of the chord at this distance from the centre. */
const halfChord = (d: number) => Math.sqrt(RADIUS ** 2 - d ** 2);

type Chord = Record<'A' | 'B' | 'C', number>;
const centralSize = ({ A, B, C }: Chord) => fmt(angleOver(A, B, C).sweep);
const inscribedSize = ({ A, B, C }: Chord) => fmt(angleOver(A, B, C).sweep / 2);

type Corners = Record<'qA' | 'qB' | 'qC' | 'qD', number>;
const corners = ({ qA, qB, qC, qD }: Corners) => cyclicAngles([qA, qB, qC, qD]);

/** Two opposite angles in whole degrees that add up as the angles do. */
function pair(p: string, first: number, q: string, second: number): string {
  const [is] = equals(first, 0);
  return `∠${p} ${is} ${Math.round(first)}°，∠${q} ${is} ${180 - Math.round(180 - second)}°`;
}

export default page({
  title: '圆 · 圆周角与圆内接四边形',
  init: { A: 200, B: 340, C: 100, qA: 115, qB: 205, qC: 330, qD: 60, d: 1.5 },
  readings: {
    // The central angle comes to the fore at the second step.
    'rd-ins': [
      ['r-ins', '圆周角（度）', inscribedSize, ({ step }) => step !== 1],
      ['r-cen', '圆心角（度）', centralSize, ({ step }) => step === 1],
      ['r-pos', '圆心在角的', ({ A, B, C }) => angleOver(A, B, C).position],
    ],
    // Opposite angles: the sum is the theorem.
    'rd-quad': [
      ['r-sum1', '∠A + ∠C（度）', (s) => fmt(corners(s)[0] + corners(s)[2]), ({ step }) => step === 0],
      ['r-sum2', '∠B + ∠D（度）', (s) => fmt(corners(s)[1] + corners(s)[3]), ({ step }) => step === 1],
    ],
    'rd-chord': [
      ['r-d', 'OM', ({ d }) => num(d), 'emphasis'],
      ['r-r', '半径', () => num(RADIUS)],
      ['r-am', 'AM', ({ d }) => (d > RADIUS ? '—' : fmt(halfChord(d), 2))],
      ['r-mb', 'MB', ({ d }) => (d > RADIUS ? '—' : fmt(halfChord(d), 2))],
    ],
  },
  handles: {
    C: ['observe', (x, y, s) => ({ C: besideChord(directionOf(x, y), s.A, s.B) }), { ring: true }],
    A: ['observe', (x, y, s) => ({ qA: clamp(directionOf(x, y), s.qD + 6, s.qB - 6) }), { ring: true }],
    B: ['observe', (x, y, s) => ({ qB: clamp(directionOf(x, y), s.qA + 6, s.qC - 6) }), { ring: true }],
    M: ['observe', 'd', [0.5, 4], 0.25, { axis: 'y' }],
  },
  views: [
    {
      label: '圆周角与圆心角',
      steps: [
        ['拖 C 沿圆周滑动', { A: 200, B: 340, C: 100 }, inscribed],
        ['看圆心角 ∠AOB', { A: 200, B: 340, C: 100 }, inscribed],
        ['让 AB 成直径再看', { A: 180, B: 0, C: 100 }, inscribed],
        ['把 C 拖到劣弧上', { A: 200, B: 340, C: 300 }, inscribed],
      ],
      notes: '示意图形，角度按模型算，不按比例尺；拖 C 沿圆周滑动。',
      draw({ A, B, C, step }, { h }) {
        const L = lay();
        circleAngles(scene, L.X(0), L.Y(0), {
          radius: RADIUS * L.unit,
          points: { A, B, C },
          ringed: ['C'],
          highlight: step === 1 ? 'central' : 'inscribed',
        });
        slide(h.C, L, C);
      },
    },
    {
      label: '圆内接四边形',
      about: ['四点共圆'],
      steps: [
        ['拖 A，看 ∠A 与 ∠C', {}, quadrilateral],
        ['拖 B，看另一对对角', {}, quadrilateral],
      ],
      notes: '四边形 ABCD 四个顶点都在圆上；拖 A 或 B 换形状，对角之和不变。',
      draw({ qA, qB, qC, qD, step }, { h }) {
        const L = lay();
        circleAngles(scene, L.X(0), L.Y(0), {
          radius: RADIUS * L.unit,
          points: { A: qA, B: qB, C: qC, D: qD },
          ringed: ['A', 'B'],
          show: 'quad',
          highlight: step === 1 ? 'B' : 'A',
          aux: true,
        });
        slide(h.A, L, qA);
        slide(h.B, L, qB);
      },
    },
    {
      label: '弦和切线',
      about: ['垂直于弦的直径', '直线和圆的位置关系', '切线的判定', '切线的性质', '切线长定理'],
      title: '圆 · 弦和切线',
      dragged: ['', 'M 落在圆上时，直线是切线', 'M 落在圆上时，直线是切线'],
      steps: [
        ['上下拖 M，看 AM 和 MB', { d: 1.5 }, crossing],
        ['M 到了圆上', { d: RADIUS }, crossing],
        ['M 到了圆外', { d: 3.75 }, crossing],
      ],
      notes: '竖着的直径和横着的直线始终垂直；拖 M，直线上下平移。',
      draw({ d }, { area, h }) {
        const g = sketch(area, fitBox(area, [-4.2, -4.6, 4.2, 3.2], { pad: 44 }));
        const half = d < RADIUS ? halfChord(d) : 0;
        g.circle([0, 0], RADIUS, 'ink');
        g.line([-4.2, -d], [4.2, -d], 'blue');
        g.line([0, RADIUS], [0, -Math.max(d, RADIUS)], 'guide', { dash: true });
        g.path(
          [
            [0.55, -d],
            [0.55, 0.55 - d],
            [0, 0.55 - d],
          ],
          'ink',
          { width: 3 },
        );
        g.dot([0, 0]);
        g.name([0, 0], 'O', 45);
        g.name([0, RADIUS], 'C', 60);
        if (half) {
          g.line([-half, -d], [half, -d], 'green', { width: 8 });
          for (const [x, name] of [
            [-half, 'A'],
            [half, 'B'],
          ] as const) {
            g.dot([x, -d]);
            g.name([x, -d], name, x < 0 ? 200 : 340);
          }
        }
        if (d !== RADIUS) g.name([0, -RADIUS], 'D', 315);
        g.name([0, -d], 'M', 225, 'orange');
        h.M.ride(g, (value) => [0, -value]);
      },
    },
  ],
});

function inscribed({ A, B, C, step }: { A: number; B: number; C: number; step: number }): Side {
  const central = angleOver(A, B, C).sweep;
  const [half, whole] = [Math.round(central / 2), Math.round(central)];
  const angle = `∠ACB = ${half}°`;
  const sides: Side[] = [
    [
      angle,
      half < 90
        ? 'C 在优弧上随便拖，这个角都不变：同一条弧所对的圆周角相等。'
        : `C 到了劣弧上，角成了 ${half}°。在劣弧上随便拖，也不变；回到优弧，又是 ${180 - half}°。`,
    ],
    ['∠AOB = 2∠ACB', `${whole}° = 2 × ${half}°：同一条弧所对的圆周角，是圆心角的一半。`],
    [angle, 'AB 现在是直径。直径所对的圆周角是直角，C 拖到哪儿都一样。'],
    [angle, `${half}° = 180° − ${180 - half}°：C 换到弦 AB 的另一侧，前后两个圆周角互补。`],
  ];
  return sides[step];
}

function quadrilateral(state: Corners & { step: number }): Side {
  const [A, B, C, D] = corners(state);
  if (state.step === 0) {
    return [
      '∠A + ∠C = 180°',
      `圆内接四边形的对角互补。拖 A 试试，这两个角不变；拖 B，一个变大，另一个就变小：${pair('A', A, 'C', C)}。`,
    ];
  }
  return [
    '∠B + ∠D = 180°',
    `另一对对角也互补。拖 B，这两个角不变；拖 A，一个变大，另一个就变小：${pair('B', B, 'D', D)}。`,
  ];
}

function crossing({ d }: { d: number }): Side {
  if (d < RADIUS) {
    return [
      'AM = MB',
      '沿直径 CD 对折，A 和 B 重合，AB = 2AM。M 离圆心越远，弦越短。',
      '垂径定理：垂直于弦的直径平分这条弦，并且平分弦所对的两条弧。',
    ];
  }
  if (d === RADIUS) {
    return [
      '相切：只有一个公共点',
      'A、B 并到了 M 一处。OM 就是半径，直线和它垂直。',
      '切线的性质定理：圆的切线垂直于经过切点的半径。',
    ];
  }
  return [
    '相离：没有公共点',
    `圆心到直线的距离是 ${num(d)}，比半径 ${num(RADIUS)} 大，直线碰不到圆。`,
    '圆心到直线的距离小于半径，相交；等于半径，相切；大于半径，相离。',
  ];
}
