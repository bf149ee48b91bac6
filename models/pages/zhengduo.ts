import {
  type Area,
  BLUE_PALE,
  clamp,
  directionOf,
  GREEN_PALE,
  type Maps,
  num,
  ORANGE_PALE,
  type Point,
  page,
  RED_PALE,
  type Side,
  sector,
  sketch,
  snapTo,
  tx,
  unitPoint,
} from '../runtime';
import { cornerView, edgesOf } from './zhengduo/corner';
import { isVisible, SOLIDS, turned } from './zhengduo/solids';

/** The two face angles that stay: ∠AOB and ∠COA′. */
const [AOB, COA] = [110, 90];
const sum = (b: number) => AOB + b + COA;
const gap = (b: number) => 360 - sum(b);

/** From here no corner of the five solids hides an edge behind it. */
const START = { rx: -0.18, ay: 0.47 };
const STEEPEST = 1.35;
/** Radians for each pixel of a drag. */
const SPEED = 0.012;

const solidStep = (hint: string, poly: number) => [hint, { poly, ...START }, counted] as const;

export default page({
  title: '正多面体 · 多面角与欧拉公式',
  init: { b: 80, poly: 0, ...START },
  readings: [
    [
      ['r-sum', '面角和', ({ b }) => `${num(sum(b), 0)}°`, 'emphasis'],
      ['r-gap', '剩余', ({ b }) => `${num(gap(b), 0)}°`, 'red'],
    ],
    [
      ['r-V', '顶点 V', ({ poly }) => SOLIDS[poly].corners.length],
      ['r-E', '棱 E', ({ poly }) => SOLIDS[poly].edges.length],
      ['r-F', '面 F', ({ poly }) => SOLIDS[poly].faces],
    ],
  ],
  handles: {
    C: ['observe', (x, y) => ({ b: snapTo(directionOf(x, y) - AOB, 5, 40, 130) })],
    转动: [
      'observe',
      (right, down, { ay, rx }) => ({
        ay: ay + SPEED * right,
        rx: clamp(rx + SPEED * down, -STEEPEST, STEEPEST),
      }),
      { relative: true },
    ],
  },
  views: [
    {
      label: '多面角',
      steps: [
        ['拖橙色点 C 绕 O 转：看三个面角拼成的面角和', { b: 80 }, unfolded],
        ['把 C 拖到最远：面角和 330°，仍小于 360°', { b: 130 }, left],
      ],
      notes: '橙点 C 绕 O 转，一次 5°，β 从 40° 到 130°。三块扇形是三个面角，浅红的一块是剩下的缺口。',
      draw({ b }, { area, h }) {
        const r = Math.min(0.25 * area.w, 0.32 * area.h);
        const [cx, cy] = [area.x + 0.345 * area.w, area.y + 0.47 * area.h];
        const L: Maps = { X: (x) => cx + r * x, Y: (y) => cy - r * y };
        const g = sketch(area, L);
        tx(area.x + 24, area.y + 42, '把三面角的三个面沿棱展开摊平', 'start', 'name');
        const [toB, toC, toEnd] = [AOB, AOB + b, sum(b)];
        sector(cx, cy, r, 0, toB, BLUE_PALE);
        sector(cx, cy, r, toB, toC, ORANGE_PALE);
        sector(cx, cy, r, toC, toEnd, GREEN_PALE);
        sector(cx, cy, r, toEnd, 360, RED_PALE);
        for (const direction of [0, toB, toC]) g.line([0, 0], unitPoint(direction), 'ink', { width: 6 });
        g.line([0, 0], unitPoint(toEnd), 'ink', { width: 5, dash: true });
        g.dot([0, 0]);
        h.C.at(g, ...unitPoint(toC));
        const inside = (
          from: number,
          to: number,
          text: string,
          color: 'blue' | 'orange' | 'green' | 'red',
        ) => {
          const [c, s] = unitPoint((from + to) / 2);
          // The narrower, the farther out.
          const share = clamp(1.02 - 0.009 * (to - from), 0.6, 0.75);
          g.center([[share * c, share * s]], text, color);
        };
        inside(0, toB, `${AOB}°`, 'blue');
        inside(toB, toC, `β = ${b}°`, 'orange');
        inside(toC, toEnd, `${COA}°`, 'green');
        inside(toEnd, 360, `剩余 ${gap(b)}°`, 'red');
        g.name([1, 0], 'A', 0);
        g.name(unitPoint(toB), 'B', toB);
        g.name(unitPoint(toC), 'C', toC, 'orange', 32);
        g.name(unitPoint(toEnd), 'A′', toEnd);
        g.name([0, 0], 'O', 315);
        folded(area, b, r);
        tx(area.x + 0.5 * area.w, cy + r + 104, `三个面角拼在 O 周围，还剩 ${gap(b)}° 的缺口`);
      },
    },
    {
      label: '正多面体',
      about: ['欧拉公式', '欧拉定理'],
      steps: [
        solidStep('正四面体（4 个面）：V − E + F = 4 − 6 + 4 = 2', 0),
        solidStep('正六面体（6 个面）：8 − 12 + 6 = 2', 1),
        solidStep('正八面体（8 个面）：6 − 12 + 8 = 2', 2),
        solidStep('正十二面体（12 个面）：20 − 30 + 12 = 2', 3),
        solidStep('正二十面体（20 个面）：12 − 30 + 20 = 2', 4),
      ],
      notes: '左右拖中间的橙点，立体水平转；上下拖，前后翻。点「下一步」依次看五种正多面体。',
      draw({ poly, ay, rx }, { area, h }) {
        tx(area.x + 24, area.y + 42, `五种正多面体 · ${SOLIDS[poly].name} · 拖橙点旋转`, 'start', 'name');
        h.转动.at(drawSolid(area, poly, { ay, rx }), 0, 0);
      },
    },
  ],
});

/** The same faces folded up: what the plan beside it is a plan of. */
function folded(area: Area, b: number, r: number): void {
  const size = 0.62 * r;
  const [x, y] = [area.x + 0.855 * area.w, area.y + 0.47 * area.h - 0.4 * size];
  const g = sketch(area, { X: (u) => x + size * u, Y: (v) => y - size * v });
  const ends = cornerView(edgesOf(AOB, b, COA));
  const faces = [
    { from: 0, to: 1, color: 'blue' },
    { from: 1, to: 2, color: 'orange' },
    { from: 2, to: 0, color: 'green' },
  ] as const;
  const near = ({ from, to }: (typeof faces)[number]) => ends[from].near + ends[to].near;
  for (const face of [...faces].sort((p, q) => near(p) - near(q))) {
    const [from, to] = [ends[face.from].at, ends[face.to].at];
    g.fill([[0, 0], from, to], face.color, 1);
    g.outline([[0, 0], from, to], 'ink', { width: 5 });
  }
  // Behind them lies the third.
  g.line(ends[0].at, ends[1].at, 'guide', { width: 4, dash: true });
  g.name([0, 0], 'O', 120);
  const besides: Point[] = [
    [-8, 22],
    [8, -26],
    [4, 28],
  ];
  for (const [i, offset] of besides.entries()) g.pin(ends[i].at, 'ABC'[i], offset);
}

function drawSolid(area: Area, poly: number, turn: typeof START): Maps {
  const scale = Math.min(0.26 * area.w, 0.25 * area.h);
  const [cx, cy] = [area.x + 0.46 * area.w, area.y + 0.44 * area.h];
  const L: Maps = { X: (x) => cx + scale * x, Y: (y) => cy - scale * y };
  const g = sketch(area, L);
  const { corners, edges } = SOLIDS[poly];
  const places = corners.map((corner): Point => {
    const [x, y] = turned(corner, turn);
    return [x, y];
  });
  const seen = new Set<number>();
  // What is hidden lies behind all others.
  for (const visible of [false, true]) {
    for (const edge of edges.filter((each) => isVisible(each, turn) === visible)) {
      const [from, to] = edge.ends;
      if (visible) g.line(places[from], places[to], 'blue', { width: 7 });
      else g.line(places[from], places[to], 'guide', { width: 3, dash: true });
      if (visible) seen.add(from).add(to);
    }
  }
  places.forEach((place, i) => {
    if (seen.has(i)) g.dot(place, 'blue', { r: 10 });
    else g.dot(place, 'guide', { r: 6 });
  });
  return L;
}

function unfolded({ b }: { b: number }): Side {
  return [
    `面角和 = 110° + ${b}° + 90° = ${sum(b)}° < 360°`,
    `沿棱 OA 剪开摊平，∠AOB = 110°、∠BOC = ${b}°、∠COA′ = 90° 挨着排在 O 周围，不重叠，还空出 ${gap(b)}°。有缺口，才折得起来。`,
    '多面角的每个面角小于其余面角的和；凸多面角所有面角的和小于 360°。',
  ];
}

function left({ b }: { b: number }): Side {
  return [
    `面角和 = ${sum(b)}°，剩余${b === 130 ? '只有' : '还有'} ${gap(b)}°`,
    `110° + ${b}° + 90° = ${sum(b)}°，离一周还差 ${gap(b)}°。要是凑满 360°，三个面就平铺在一起，折不出尖来；再多就重叠了。`,
    '每个面角小于 180°，又小于其余面角的和；凸多面角所有面角的和小于 360°。',
  ];
}

function counted({ poly }: { poly: number }): Side {
  const { name, about, corners, edges, faces } = SOLIDS[poly];
  const [V, E] = [corners.length, edges.length];
  return [
    `${name}：V = ${V}，E = ${E}，F = ${faces}，V − E + F = ${V - E + faces}`,
    `它有 ${V} 个顶点、${E} 条棱、${faces} 个面；${about}。被挡住的棱画成虚线，拖中间的橙点，转过来就看得见。`,
    '欧拉公式：凸多面体都有 V − E + F = 2。正多面体只有五种，从正四面体到正二十面体。',
  ];
}
