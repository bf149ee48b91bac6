/** An equation with its explanation and a question, and a text that is read together with a picture. */

import { chem, chemText } from '../../pieces/chemistry';
import { choice } from '../../pieces/choice';
import { panel } from '../../pieces/panel';
import { type Reader, reader, type Sentence } from '../../pieces/reader';
import { type Area, BLUE, GREEN, icon, ORANGE, scene, svgEl, YELLOW } from '../../runtime';
import type { Live } from '../../runtime/page';
import type { Values } from './state';

const PARTS =
  '<div class="bd-panel"><div class="bd-panel-head"><h2 class="bd-panel-title">讲解</h2><button type="button" class="bd-btn bd-btn-icon" data-close></button></div><div class="bd-panel-progress"></div><div class="bd-panel-body"></div><div class="bd-panel-foot"></div></div>';

/** A panel's element, and the button that opens it. */
function addPanel(parent: string, cls: string): { root: HTMLElement; opener: HTMLElement } {
  const root = document.createElement('div');
  root.className = cls;
  root.innerHTML = PARTS;
  document.querySelector(parent)!.append(root);
  const opener = document.createElement('button');
  opener.type = 'button';
  opener.className = 'bd-btn bd-btn-icon';
  opener.innerHTML = icon('explain');
  opener.ariaLabel = '讲解';
  document.querySelector('.bd-actions')!.prepend(opener);
  return { root, opener };
}

export function drawEquation({ x, y, w, h }: Area): void {
  const look = { 'text-anchor': 'middle', style: 'font-size:52px' };
  chemText(scene, x + w / 2, y + 0.4 * h, '4P + 5O2 ={点燃} 2P2O5', look);
  chemText(scene, x + w / 2, y + 0.6 * h, '2H2O2 ={MnO2} 2H2O + O2↑', look);
}

export function setUpEquation(isShown: () => boolean): () => void {
  const { root, opener } = addPanel('#canvas', 'bd-mask');
  const items = [
    {
      title: '数原子',
      html: `<p>左边 4 个 P、10 个 O，右边 ${chem('2P2O5')} 也是 4 个 P、10 个 O。</p>`,
    },
    { title: '选一选', html: '<div data-choice></div>' },
  ];
  panel(root, opener, items, () => {
    const place = root.querySelector<HTMLElement>('[data-choice]');
    if (place)
      choice(place, {
        question: '配平时可以改什么？',
        options: ['右下角的小数字', '化学式前面的数', '元素符号'],
        answer: 1,
        right: '它只说明有几份。',
        wrong: '改了它，就成了另一种物质。',
      });
  });
  return () => {
    opener.hidden = !isShown();
  };
}

const SENTENCES: Sentence[] = [
  {
    id: 'sun',
    text: 'The sun warms the garden.',
    pin: 'sun',
    at: [0.75, 0.2],
    below: true,
    notes: { warm: '使……变暖' },
    gloss: '太阳晒暖了花园。',
  },
  {
    id: 'petal',
    text: 'A bee lands on a yellow petal.',
    pin: 'petal',
    at: [0.36, 0.31],
    notes: { bee: '蜜蜂', land: '落下', petal: '花瓣' },
    gloss: '一只蜜蜂落在黄色的花瓣上。',
  },
  {
    id: 'leaf',
    text: 'Under the leaf, an ant waits for the rain to stop.',
    pin: 'leaf',
    at: [0.5, 0.7],
    notes: { under: '在……下面', leaf: '叶子', ant: '蚂蚁', 'wait for': '等' },
    gloss: '叶子下面，一只蚂蚁在等雨停。',
  },
  {
    id: 'both',
    title: '一句话说完',
    text: '蜜蜂在花上，蚂蚁在叶下。',
    ruby: { 蜜: 'mì', 蜂: 'fēng', 蚂: 'mǎ', 蚁: 'yǐ' },
  },
  { id: 'all', title: '整篇', html: '<p>从天上看到花，再看到叶子下面：越来越低，越来越小。</p>' },
];

let text: Reader;

export function drawGarden({ x, y, w, h }: Area): void {
  const at = (right: number, down: number) => ({ cx: x + right * w, cy: y + down * h });
  const picture = svgEl(scene, 'g');
  svgEl(picture, 'circle', { ...at(0.75, 0.16), r: 60, fill: ORANGE });
  const { cx, cy } = at(0.36, 0.44);
  const stem = `M${cx},${cy}q30,150 0,${0.44 * h}`;
  svgEl(picture, 'path', { d: stem, fill: 'none', stroke: GREEN, 'stroke-width': 12 });
  for (let i = 0; i < 8; i++)
    svgEl(picture, 'ellipse', {
      ...{ cx, cy: cy - 66, rx: 26, ry: 50, fill: YELLOW, stroke: ORANGE, 'stroke-width': 3 },
      transform: `rotate(${45 * i} ${cx} ${cy})`,
    });
  svgEl(picture, 'circle', { cx, cy, r: 34, fill: BLUE });
  const leaf = at(0.48, 0.74);
  const turned = `rotate(-20 ${leaf.cx} ${leaf.cy})`;
  svgEl(picture, 'ellipse', { ...leaf, rx: 110, ry: 34, fill: GREEN, transform: turned });
  text.pins(scene, ({ at: spot }) => spot && [x + spot[0] * w, y + spot[1] * h]);
}

export function setUpText(page: Live<Values>, isShown: () => boolean): () => void {
  const { root, opener } = addPanel('.bd-stage', 'bd-mask bd-mask-side');
  const onFocus = (sentence?: Sentence) => page.change({ sentence: sentence?.id ?? '' });
  text = reader(root, SENTENCES, { opener, lang: 'en-US', onFocus });
  return () => {
    opener.hidden = !isShown();
    if (!isShown() && text.current()) text.close();
  };
}
