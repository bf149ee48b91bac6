import { knob, metalWire, rod, shine } from '../../pieces/art';
import { type CalloutItem, callouts } from '../../pieces/callouts';
import { compass, protractor, setSquare } from '../../pieces/instruments';
import { type Area, fmt, icon, num, scene, svgEl } from '../../runtime';
import { roomChanged } from '../../runtime/frame';
import { geoArc, geoLine } from '../../runtime/lines';
import type { Live, View } from '../../runtime/page';
import type { Values } from './state';

const degrees = (t: number) => Math.round(180 * t);
/** In newtons: the scale goes to 4, its marks are 0.2 apart. */
const force = (t: number) => Math.round(40 * t) / 10;
const MOST = 4;

/** What the parts of the spring balance are for. */
const JOBS: Record<string, string> = {
  提环: '手提着它，测力计自己就挂正了。',
  弹簧: '拉力越大，它伸得越长。',
  指针: '它停在哪一格，拉力就是多少。',
  刻度: '一大格 1 N，一小格 0.2 N。',
  外壳: '别让指针蹭着它，不然读数偏小。',
  挂钩: '要测的力作用在这里。',
};

export const instruments: View<Values> = {
  label: '仪器',
  steps: [
    [
      '量角器：顶点对中心，一条边对 0° 线',
      { t: 1 / 3 },
      ({ t }) => [`这个角是 ${degrees(t)}°`, '角从右边的 0 开始张开，就读外圈的数。'],
    ],
    ['三角尺：直角和刻度', { t: 0 }, ['30°、60°、90°', '直角顶点对准要画垂线的地方。']],
    ['圆规：两脚的距离就是半径', { t: 0.6 }, ['针尖不动，笔尖画弧', '笔尖到针尖一直一样远。']],
    [
      '弹簧测力计：拖橙点拉挂钩',
      { t: 0.3 },
      ({ t, part }) => [
        `拉力 ${num(force(t))} N`,
        JOBS[part] ?? '拉力越大，弹簧越长，指针越低。用之前先看指针在不在 0。',
      ],
    ],
    ['哪个部分叫什么？', { t: 0.3 }, ['虚线框里是什么？', '先说名字，再按上一步对答案。']],
  ],
  notes: '拖下面的橙点，转一转。',
  slider: ['t', [0, 1], 0.01, '拖橙点', [0, 0.5, 1]],
  draw({ t, step }, { area }) {
    const [x, y] = [area.x + area.w / 2, area.y + area.h / 2];
    if (step === 0) drawProtractor(x, area.y + area.h - 90, degrees(t));
    else if (step === 1) setSquare(scene, x - 240, y + 130, { unit: 40, angle: degrees(t) / 6 });
    else if (step === 2) drawCompass(x, y + 100, degrees(t));
    else drawBalance(area, force(t), step === 4);
  },
};

function drawProtractor(x: number, y: number, angle: number): void {
  const { center, at } = protractor(scene, x, y);
  for (const direction of [0, angle]) geoLine(scene, center, at(direction, 420), 'bd-main bd-observe');
}

function drawCompass(x: number, y: number, angle: number): void {
  geoArc(scene, [x, y], 0, angle, 160, 'bd-main bd-subject');
  compass(scene, x, y, { radius: 160, angle, height: 220 });
}

/** A spring balance, made of the parts that apparatus is drawn with. */
function drawBalance(area: Area, newtons: number, asking: boolean): void {
  const [x, top] = [area.x + area.w / 2, area.y + 70];
  const pointer = top + 90 + 45 * newtons;
  const rect = (left: number, y: number, width: number, height: number, cls: string) =>
    svgEl(scene, 'rect', { x: left, y, width, height, rx: 12 }, cls);
  metalWire(scene, `M${x},${top + 4}v-20a18,18 0 1 1 1,0`, 6);
  rect(x - 60, top, 120, 330, 'bd-case');
  rect(x - 22, top + 24, 44, 280, 'bd-dial');
  for (let i = 0; i <= 20; i++) {
    const [y, length] = [top + 90 + 9 * i, i % 5 ? 10 : 20];
    geoLine(scene, [x - 46, y], [x - 46 + length, y], i % 5 ? 'bd-scale' : 'bd-scale bd-scale-major');
  }
  const turn = (pointer - top - 44) / 8;
  const coils = Array.from({ length: 8 }, (_, i) => `q${i % 2 ? -26 : 26},${turn / 2} 0,${turn}`).join('');
  metalWire(scene, `M${x},${top + 30}${coils}`, 4, true);
  rod(scene, x, pointer - 14, x, pointer + 196, 8, 'bd-steel bd-thin');
  geoLine(scene, [x - 30, pointer], [x + 18, pointer], 'bd-main bd-observe');
  metalWire(scene, `M${x},${pointer + 194}v8a16,16 0 1 1 -16,16`, 5);
  knob(scene, x + 40, top + 24, 12, 'off');
  shine(scene, `M${x - 50},${top + 20}v60`);

  const items: CalloutItem[] = [
    { name: '提环', at: [x + 16, top - 34] },
    { name: '弹簧', at: [x + 10, top + 56] },
    { name: '指针', at: [x - 24, pointer], side: 'left' },
    { name: '刻度', at: [x - 40, top + 180], note: '单位 N' },
    { name: '外壳', at: [x - 52, top + 300] },
    { name: '挂钩', at: [x - 12, pointer + 226] },
  ];
  const box = [x - 60, top - 50, x + 60, pointer + 240] as const;
  const names = callouts(scene, items, box, {
    pitch: 96,
    highlight: ['指针'],
    hidden: asking ? ['弹簧', '挂钩'] : [],
    elbow: asking,
  });
  for (const [part, name] of Object.entries(names)) name.addEventListener('click', () => press(part));
}

let press: (part: string) => void;

const STRIP = `<div class="bd-reading"><span class="bd-reading-name">拉力</span><span class="bd-reading-value"></span><span class="bd-reading-unit">N</span><span class="bd-reading-note">${icon('alert')}到量程了</span></div>`;

/** Names that can be pressed, and the balance's own reading over the figure. */
export function setUpInstruments(page: Live<Values>, view: number): () => void {
  press = (part) => page.change({ part });
  const strip = document.createElement('div');
  strip.className = 'bd-readings';
  strip.innerHTML = STRIP;
  strip.hidden = true;
  document.querySelector('.bd-stage')!.append(strip);
  const [reading, value, note] = ['', '-value', '-note'].map(
    (part) => strip.querySelector<HTMLElement>(`.bd-reading${part}`)!,
  );
  return () => {
    const { t, step } = page.state;
    const isFull = force(t) >= MOST;
    value.textContent = fmt(force(t), 1);
    reading.classList.toggle('bd-reading-warning', isFull);
    // It keeps its room: nothing moves when it appears.
    note.style.visibility = isFull ? '' : 'hidden';
    const isShown = page.state.view === view && step === 3;
    if (strip.hidden !== isShown) return;
    strip.hidden = !isShown;
    roomChanged();
  };
}
