import {
  directionOf,
  equals,
  geoArc,
  geoRing,
  markAngle,
  num,
  type Point,
  page,
  paper,
  type Side,
  scene,
  snapTo,
} from '../runtime';

const NAMES = ['实轴', '虚轴'] as const;

/** a + bi: no 1 before i, no part that is 0. */
function complex(a: number, b: number): string {
  const imaginary = `${Math.abs(b) === 1 ? '' : num(Math.abs(b))}i`;
  if (b === 0) return num(a);
  if (a === 0) return `${b < 0 ? '−' : ''}${imaginary}`;
  return `${num(a)} ${b < 0 ? '−' : '+'} ${imaginary}`;
}

/** The principal argument, over −180° up to 180°. */
const principal = (degrees: number) => (degrees > 180 ? degrees - 360 : degrees);
const argument = (a: number, b: number) => principal(directionOf(a, b));

const ANY = '任意';

/** (1 + i) z₂. */
const product = (a: number, b: number): Point => [a - b, a + b];

/** A place so far beyond a point, seen from 0: there its name goes round with it. */
function beyond([x, y]: Point, across: number, up: number): Point {
  const size = Math.hypot(x, y);
  return size ? [x + (across * x) / size, y + (up * y) / size] : [0, up];
}

const half = (value: number, most: number) => snapTo(value, 0.5, -most, most);

export default page({
  title: '复数 · 复平面上的旋转',
  init: { zx: 1.5, zy: 1.5, wx: 0.5, wy: 1 },
  readings: [
    [
      ['r-z', 'z', ({ zx, zy }) => complex(zx, zy)],
      ['r-m', '|z|', ({ zx, zy }) => num(Math.hypot(zx, zy)), 'emphasis'],
      ['r-th', '辐角 θ', ({ zx, zy }) => (zx || zy ? `${num(argument(zx, zy), 0)}°` : ANY)],
    ],
    [
      ['r-w', 'z₂', ({ wx, wy }) => complex(wx, wy)],
      ['r-wm', '|z₂|', ({ wx, wy }) => num(Math.hypot(wx, wy))],
      ['r-pm', '|z₁z₂|', ({ wx, wy }) => num(Math.hypot(...product(wx, wy))), 'emphasis'],
    ],
  ],
  handles: {
    z: ['subject', (x, y) => ({ zx: half(x, 3.5), zy: half(y, 3.5) })],
    z2: ['observe', (x, y) => ({ wx: half(x, 2), wy: half(y, 2) })],
  },
  views: [
    {
      label: '模与辐角',
      about: ['复数的三角形式'],
      steps: [
        [
          '拖蓝色点 z：看它到原点的距离 |z| 与辐角 θ',
          { zx: 1.5, zy: 1.5 },
          [
            'z = a + bi 对应复平面上的点 (a, b)',
            '横轴是实轴，单位是 1；纵轴是虚轴，单位是 i。a 是实部，b 是虚部。把这个点记作 Z，从原点到 Z 的向量 OZ 也表示 z。',
            'z = a + bi、点 (a, b)、向量 OZ 一一对应。实轴上的点是实数；虚轴上的点除了原点，都是纯虚数。',
          ],
        ],
        ['把 z 拖到 (−1.5, 1.5)：模是 2.12，辐角变成 135°', { zx: -1.5, zy: 1.5 }, polar],
      ],
      notes: '拖蓝点 z，一次半格，横、纵坐标都从 −3.5 到 3.5：看它离原点多远、朝哪个方向。',
      draw({ zx, zy }, { area, h }) {
        const title = 'z = a + bi，|z| = √(a² + b²)';
        const g = paper(area, [-4, 4], [-4, 4], { step: 1, equal: true, names: NAMES, title });
        const z: Point = [zx, zy];
        const theta = argument(zx, zy);
        g.drop(z);
        // All numbers of this modulus, as far as the plane reaches.
        for (const side of [1, -1])
          g.curve((x) => side * Math.sqrt(zx ** 2 + zy ** 2 - x ** 2), 'guide', { width: 3, dash: true });
        g.line([0, 0], z, 'blue', { width: 7 });
        if (theta) markAngle(g, [0, 0], [1, 0], z, 58);
        h.z.at(g, zx, zy);
        // Where the angle begins; a narrow one has its name on the other side of OZ.
        const [right, up] = Math.abs(theta) < 40 ? [32, 70] : [68, 28];
        if (zx || zy) g.pin([0, 0], 'θ', [right, theta < 0 ? up : -up], 'orange');
        g.name(z, `z = ${complex(zx, zy)}`, zx < 0 ? 135 : 45, 'blue', 30);
      },
    },
    {
      label: '乘法与旋转',
      about: ['复数的乘法与除法', '复数的三角形式的运算'],
      dragged: ['', '乘 z₂：先旋转，再伸缩'],
      steps: [
        ['拖橙色点 z₂：绿点是乘积 z₁z₂', { wx: 0.5, wy: 1 }, stretched],
        ['z₂ = i：|z₁z₂| = |z₁|，方向再逆时针转 90°', { wx: 0, wy: 1 }, turned],
      ],
      notes: 'z₁ = 1 + i 固定（蓝点）。拖橙点 z₂，一次半格，横、纵坐标都从 −2 到 2；绿点是乘积 z₁z₂。',
      draw({ wx, wy }, { area, h }) {
        const title = '|z₁ z₂| = |z₁| · |z₂|';
        const g = paper(area, [-4, 4], [-4, 4], { step: 1, equal: true, names: NAMES, title });
        const result = product(wx, wy);
        g.circle([0, 0], Math.SQRT2, 'guide', { width: 3, dash: true });
        g.line([0, 0], result, 'green', { width: 8 });
        g.line([0, 0], [1, 1], 'blue', { width: 6 });
        g.line([0, 0], [wx, wy], 'orange', { width: 6 });
        // From z₁ on, the product turns by the argument of z₂.
        const turn = argument(wx, wy);
        if (turn) {
          geoArc(scene, g.at([0, 0]), 45, turn, 48, 'bd-aux bd-cat-3', true);
          geoRing(g.S, g.at([0, 0]), 48, 45, turn);
        }
        g.dot(result, 'green', { r: 15 });
        g.dot([1, 1], 'blue', { r: 11 });
        h.z2.at(g, wx, wy);
        g.pin(beyond([wx, wy], 0.65, 0.65), 'z₂', [0, 0], 'orange');
        // In 0 they meet: one name above, one below.
        g.pin(wx || wy ? beyond(result, 1.25, 0.55) : [0, -0.65], 'z₁z₂', [0, 0], 'green');
        // The one that stands still makes way.
        g.name([1, 1], 'z₁ = 1 + i', 0, 'blue');
      },
    },
  ],
});

function polar({ zx, zy }: { zx: number; zy: number }): Side {
  const some = zx || zy;
  return [
    `|z| ${equals(Math.hypot(zx, zy))}，辐角 θ ${some ? `${equals(argument(zx, zy), 0)}°` : ANY}`,
    some
      ? '模 √(a² + b²) 是 OZ 的长，辐角是从实轴正方向转到 OZ 的角。a = |z|cosθ，b = |z|sinθ，所以 z = |z|(cosθ + i sinθ)。'
      : 'z 在原点，OZ 的长度是 0，方向任意：0 的辐角可以是任意角。',
    '三角形式 z = r(cosθ + i sinθ)，r = |z|。两个复数相乘：模相乘，辐角相加。',
  ];
}

function stretched({ wx, wy }: { wx: number; wy: number }): Side {
  const result = product(wx, wy);
  const modulus = equals(Math.hypot(...result));
  return [
    `|z₁z₂| ${modulus} <wbr>${modulus[0]} |z₁| × |z₂| <wbr>≈ ${num(Math.SQRT2)} × ${num(Math.hypot(wx, wy))}`,
    `z₁ = 1 + i 不动，|z₁| = √2 ≈ 1.414。乘积 z₁z₂ = ${complex(...result)}${wx || wy ? '，它的模是 |z₂| 的 √2 倍：绿线的长约是橙线的 1.414 倍' : ''}。`,
    '模相乘：|z₁z₂| = |z₁|·|z₂|。辐角相加：arg(z₁z₂) = arg z₁ + arg z₂，差 360° 的整数倍不算。',
  ];
}

function turned({ wx, wy }: { wx: number; wy: number }): Side {
  const turn = `${num(argument(wx, wy), 0)}°`;
  const exact = equals(argument(wx, wy), 0).startsWith('=');
  const sum = 45 + argument(wx, wy);
  const same = principal(sum) === sum ? '' : `，即 ${num(principal(sum), 0)}°`;
  return [
    `arg(z₁z₂) <wbr>${exact ? '=' : '≈'} 45° + (${turn}) = ${num(sum, 0)}°${same}`,
    wx === 0 && wy === 0
      ? 'z₂ = 0 时乘积也是 0，辐角可以任取，这里把 z₂ 的辐角取作 0°。'
      : `z₁ = 1 + i 的辐角是 45°。乘积先转 45°，再转${exact ? '' : '约'} ${turn}，也就是 z₂ 的辐角。乘一个复数，就是转一个角，再伸缩。`,
    '乘 i（模 1，辐角 90°），就绕原点逆时针转 90°：2 转成 2i，(1 + i)i = −1 + i。',
  ];
}
