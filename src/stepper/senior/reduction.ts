import { act, VALUE } from '../../shell/act';
import { paint } from '../../shell/paint';
import { C } from '../kit/colours';
import type { StepperModel } from '../kit/model';
import { radians } from '../kit/num';
import { crossAxes } from '../kit/plot';
import { polar } from '../kit/shapes';
import { dot, join, line, text } from '../kit/svg';
import { showValue } from '../slider';

interface Transform {
  name: string;
  turn: (degrees: number) => number;
  sin: string;
  cos: string;
  why: string;
}

const TRANSFORMS: readonly Transform[] = [
  {
    name: 'π + α',
    turn: (a) => 180 + a,
    sin: 'sin(π+α) = −sin α',
    cos: 'cos(π+α) = −cos α',
    why: '多转半圈，穿过原点到对面：横、纵坐标都变号。',
  },
  {
    name: 'π − α',
    turn: (a) => 180 - a,
    sin: 'sin(π−α) = sin α',
    cos: 'cos(π−α) = −cos α',
    why: '沿 y 轴翻过去：横坐标变号，高度不变。',
  },
  {
    name: '− α',
    turn: (a) => -a,
    sin: 'sin(−α) = −sin α',
    cos: 'cos(−α) = cos α',
    why: '沿 x 轴翻下去：高度变号，横坐标不变。',
  },
  {
    name: '2π − α',
    turn: (a) => 360 - a,
    sin: 'sin(2π−α) = −sin α',
    cos: 'cos(2π−α) = cos α',
    why: '比 −α 多转一整圈，停在同一条终边上：公式和 −α 的一样。',
  },
  {
    name: '2π + α',
    turn: (a) => 360 + a,
    sin: 'sin(2π+α) = sin α',
    cos: 'cos(2π+α) = cos α',
    why: '转满一圈又回到 P：两个坐标都没变。',
  },
];
const FULL_TURN = 4;

const TURNED = '#D2691E';
const TURNED_INK = '#99480F';

/** What the learner has set; it stays as long as the app runs. */
const state = { angle: 25, chosen: 0 };

/** Four decimals with a true minus sign; cos 90° is 0. */
export const indNum = (v: number): string =>
  Math.abs(v) < 0.00005 ? '0.0000' : (v < 0 ? '−' : '') + Math.abs(v).toFixed(4);
export const indDegStr = (degrees: number): string => `${degrees < 0 ? '−' : ''}${Math.abs(degrees)}°`;

/** P at the angle, Q where the chosen transform takes it, and both heights as bars on the axis. */
function indSvg(): string {
  const { name, turn } = TRANSFORMS[state.chosen]!;
  const [cx, cy, r] = [170, 132, 88];
  const [px, py] = polar(cx, cy, r, radians(state.angle));
  const [qx, qy] = polar(cx, cy, r, radians(turn(state.angle)));
  const round = state.chosen === FULL_TURN;
  const left = !round && qx < cx + 1;
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 340 264" aria-hidden="true">' +
    join([
      dot(cx, cy, '#FBFDFF', r, { stroke: C.axis, width: 1.4 }),
      crossAxes(cx, cy, [56, 284], [22, 242]),
      text(288, cy + 4, '0', C.axis),
      text(cx, 17, 'π/2', C.axis, 'middle'),
      text(52, cy + 4, 'π', C.axis, 'end'),
      text(cx, 256, '3π/2', C.axis, 'middle'),
      round && dot(cx, cy, 'none', r + 11, { stroke: TURNED, dash: '4 5', opacity: 0.7 }),
      line(px, py, cx, py, '#8FB8E8', 1, '3 3'),
      line(qx, qy, cx, qy, '#E8B48F', 1, '3 3'),
      line(cx - 4, cy, cx - 4, py, '#A4C7F0', 4),
      line(cx + 4, cy, cx + 4, qy, '#E8B48E', 4),
      line(cx, cy, px, py, C.blueInk, 2),
      line(cx, cy, qx, qy, TURNED, 2, round ? '6 4' : undefined),
      dot(px, py, C.blueInk, 4.2),
      round ? dot(qx, qy, 'none', 7, { stroke: TURNED, width: 2 }) : dot(qx, qy, TURNED, 5.2),
      text(px + 8, py - 6, 'α', C.blueInk),
      round
        ? text(qx + 12, qy + 20, name, TURNED_INK)
        : text(qx + (left ? -9 : 9), qy + (qy < cy ? -7 : 15), name, TURNED_INK, left ? 'end' : 'start'),
    ]) +
    '</svg>'
  );
}

function indOutHtml(): string {
  const { name, turn, sin, cos, why } = TRANSFORMS[state.chosen]!;
  const row = (which: string, angle: number, colour: string) =>
    `<div class="idline"><span style="color:${colour}">${which} = ${indDegStr(angle)}</span>` +
    `<span class="idval">sin ${indNum(Math.sin(radians(angle)))}　cos ${indNum(Math.cos(radians(angle)))}</span></div>`;
  return (
    row('原角度 α', state.angle, C.blueInk) +
    row(name, turn(state.angle), TURNED_INK) +
    `<div class="idnote">${sin}　　${cos}<br>${why}</div>`
  );
}

/** An angle to drag and five transforms to choose from. */
function indRaw(): string {
  const buttons = TRANSFORMS.map(
    ({ name }, k) =>
      `<button type="button" class="chip idbtn${k === state.chosen ? ' on' : ''}" aria-pressed="${k === state.chosen}"` +
      ` onclick="${act('muControl', 'indlive', 'indPick', k)}">${name}</button>`,
  );
  return `<div class="stepper idwrap" data-fresh><div class="stepper-fig" id="indCanvas">${indSvg()}</div>
    <div class="eps" style="--value:4em"><span class="eps-lab">角度 α</span>
    <input type="range" id="indRange" min="0" max="90" step="1" value="${state.angle}" aria-label="角度 α"
      style="--at:${state.angle / 90}" oninput="${act('muControl', 'indlive', 'indSetA', VALUE)}">
    <div class="val" id="indADeg">${state.angle}°</div></div>
    <div class="chips idbtns">${buttons.join('')}</div><div id="indOut">${indOutHtml()}</div></div>`;
}

function indPaint(): void {
  paint('indCanvas', indSvg());
  showValue('indADeg', `${state.angle}°`);
  paint('indOut', indOutHtml());
  document.querySelectorAll('.idbtn').forEach((button, k) => {
    button.classList.toggle('on', k === state.chosen);
    button.setAttribute('aria-pressed', String(k === state.chosen));
  });
}

function indSetA(value: string | number): void {
  state.angle = Math.min(90, Math.max(0, Number(value) || 0));
  indPaint();
}

function indPick(which: string | number): void {
  state.chosen = Number(which) || 0;
  indPaint();
}

const indlive: StepperModel = {
  lab: 'α',
  vals: [0],
  fmt: () => '',
  fig: () => '',
  out: () => '',
  raw: indRaw,
  controls: { indSetA, indPick },
};

export const reduction = { indlive };
