import { spokenText } from '../../base/spoken';
import { act, VALUE } from '../../shell/act';
import { paint } from '../../shell/paint';
import { onCanvas } from '../kit/canvas';
import { C, ink } from '../kit/colours';
import type { StepperModel } from '../kit/model';
import { radians } from '../kit/num';
import { paper, unitPoint } from '../kit/paper';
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
    why: '转满一圈又回到蓝点：两个坐标都没变。',
  },
];

/** What the learner has set; it stays as long as the app runs. */
const state = { angle: 25, chosen: 0 };

/** Four decimals with a true minus sign; cos 90° is 0. */
export const indNum = (v: number): string =>
  Math.abs(v) < 0.00005 ? '0.0000' : (v < 0 ? '−' : '') + Math.abs(v).toFixed(4);
export const indDegStr = (degrees: number): string => `${degrees < 0 ? '−' : ''}${Math.abs(degrees)}°`;

/** P at the angle, Q where the chosen transform takes it, and both heights as bars on the axis. */
function indSvg(): string {
  const { name, turn } = TRANSFORMS[state.chosen]!;
  const fullTurn = state.chosen === 4;
  const size = [340, 264] as const;
  const drawing = onCanvas(size, () => {
    const g = paper([-1.5, 1.5], [-1.2, 1.2], { equal: true, names: ['0', 'π/2'] });
    g.circle([0, 0], 1, 'guide', { width: 1.3 });
    g.name([-1.5, 0], 'π', 180, 'guide', 9);
    g.name([0, -1.2], '3π/2', 0, 'guide');
    const [p, q] = [unitPoint(state.angle), unitPoint(turn(state.angle))];
    for (const [[x, y], colour, aside] of [[p, 'blue', -0.04], [q, 'orange', 0.04]] as const) {
      g.drop([x, y], 'y', colour);
      g.line([aside, 0], [aside, y], colour, { width: 4 });
      g.line([0, 0], [x, y], colour, { dash: fullTurn && colour === 'orange' });
    } // biome-ignore format: a table
    if (fullTurn) g.circle([0, 0], 1.1, 'orange', { width: 1, dash: true });
    g.dot(q, 'orange', {
      r: fullTurn ? 7 : 5.2,
      open: fullTurn,
      name,
      toward: fullTurn ? -45 : turn(state.angle),
    });
    g.dot(p, 'blue', { r: 4.2, name: 'α', toward: state.angle });
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size.join(' ')}" aria-hidden="true">${drawing}</svg>`;
}

const indValues = (angle: number): string =>
  `sin ${indNum(Math.sin(radians(angle)))}　cos ${indNum(Math.cos(radians(angle)))}`;

function indOutHtml(): string {
  const { name, turn, sin, cos, why } = TRANSFORMS[state.chosen]!;
  const row = (which: string, angle: number, colour: string) =>
    `<div class="idline"><span style="color:${colour}">${which} = ${indDegStr(angle)}</span>` +
    `<span class="idval">${indValues(angle)}</span></div>`;
  return (
    row('原角度 α', state.angle, ink(C.blue)) +
    row(name, turn(state.angle), ink(C.orange)) +
    `<div class="idnote">${sin}　　${cos}<br>${why}</div>`
  );
}

/** An angle to drag and five transforms to choose from. */
function indRaw(): string {
  const buttons = TRANSFORMS.map(
    ({ name }, k) =>
      `<button type="button" class="chip idbtn${k === state.chosen ? ' on' : ''}" data-k="${k}"` +
      ` aria-pressed="${k === state.chosen}" onclick="${act('indPick', k)}">${name}</button>`,
  );
  return `<div class="stepper idwrap" data-fresh><div class="stepper-fig" id="indCanvas">${indSvg()}</div>
    <div class="eps idhead" style="--value:4em"><span class="eps-lab">角度 α</span>
    <input type="range" id="indRange" min="0" max="90" step="1" value="${state.angle}" aria-label="角度 α"
      style="--at:${state.angle / 90}" oninput="${act('indSetA', VALUE)}">
    <div class="val" id="indADeg">${state.angle}°</div></div>
    <div class="chips idbtns">${buttons.join('')}</div><div id="indOut">${indOutHtml()}</div></div>`;
}

function indPaint(): void {
  paint('indCanvas', indSvg());
  const { name, turn } = TRANSFORMS[state.chosen]!;
  const turned = turn(state.angle);
  const heard = [indValues(state.angle), `${name} = ${indDegStr(turned)}`, indValues(turned)];
  showValue('indADeg', `${state.angle}°`, heard.map(spokenText));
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
  i0: 0,
  fmt: () => '',
  fig: () => '',
  out: () => '',
  raw: indRaw,
  controls: { indSetA, indPick },
};

export const reduction = { indlive };
