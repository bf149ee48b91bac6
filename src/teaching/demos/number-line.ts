import { act, VALUE } from '../../shell/act';
import { button, pageHead } from '../../shell/markup';
import { paint } from '../../shell/paint';

const MOST = 5;
export const state = { axisVal: 2, axisOpp: false };

/** A point A on the number line, its opposite and its absolute value. */
export function renderAxis(): void {
  const { axisVal: a, axisOpp } = state;
  const cell = (name: string, value: number) => `<p class="cell"><small>${name}</small><b>${value}</b></p>`;
  paint(
    'p-axis',
    `${pageHead('数轴动态模型', act('jvBack', '#/detail/model/axis'))}
    <p class="note">1.2 数轴 · 拖动下面的点，看它怎么变</p>
    <div class="card">${figure(a, axisOpp)}</div>
    <div class="cells" aria-live="polite">${cell('点 A 表示', a)}${cell('相反数', 0 - a)}${cell('绝对值 |A|', Math.abs(a))}</div>
    <div class="eps" style="--at:${(a + MOST) / (2 * MOST)}"><button type="button" aria-label="点 A 向左" onclick="${act('stepAxis', -1)}">−</button>
      <input type="range" min="${-MOST}" max="${MOST}" step="0.5" value="${a}" aria-label="点 A 表示的数" oninput="${act('setAxis', VALUE)}">
      <button type="button" aria-label="点 A 向右" onclick="${act('stepAxis', 1)}">+</button></div>
    <div class="opposite">${button(`${axisOpp ? '隐藏' : '显示'}相反数`, act('toggleOpp'), 'ghost')}
      <p class="note">打开后看两个点如何关于原点对称</p></div>
    <p class="note">一格 = 1 个单位长度，点越往右，数越大</p>`,
  );
}

const [UNIT, ZERO, LINE] = [56, 320, 90];
const x = (value: number) => ZERO + UNIT * value;
const whole = Array.from({ length: 2 * MOST + 1 }, (_, i) => i - MOST);

function figure(a: number, withOpposite: boolean): string {
  const ticks = whole.map(
    (i) => `<path class="axis" d="M${x(i)} ${LINE - 6}V${LINE + 6}"/>
      <text class="${i ? '' : 'zero'}" x="${x(i)}" y="118" text-anchor="middle">${i}</text>`,
  );
  const opposite = withOpposite
    ? `<path class="joined" d="M${x(-a)} 50H${x(a)}"/><circle class="other" cx="${x(-a)}" cy="${LINE}" r="9"/>
       <text class="other" x="${x(-a)}" y="38" text-anchor="middle">${0 - a}</text>`
    : '';
  return `<svg viewBox="0 0 640 150" role="img" aria-label="数轴，点 A 在 ${a}">
    <path class="axis" d="M20 ${LINE}H620"/><path class="tip" d="m624 ${LINE}-14-7v14z"/>${ticks.join('')}
    <text class="origin" x="${ZERO - 4}" y="142" text-anchor="end">O</text>${opposite}
    <circle class="a" cx="${x(a)}" cy="${LINE}" r="9"/><text class="a" x="${x(a)}" y="38" text-anchor="middle">${a}</text>
    <path class="distance" d="M${ZERO} 98H${x(a)}"/></svg>`;
}

export function setAxis(value: string | number): void {
  state.axisVal = Math.min(MOST, Math.max(-MOST, Number(value)));
  renderAxis();
}
export const stepAxis = (by: 1 | -1): void => setAxis(state.axisVal + by);

export function toggleOpp(): void {
  state.axisOpp = !state.axisOpp;
  renderAxis();
}
