import { decoded, esc } from '../base/text';
import { act } from './act';
import { icon, pageHead } from './markup';
import { paint } from './paint';

const CLOCK = icon('<circle cx="12" cy="12" r="8.5"/><path d="M12 7v5l3.5 2"/>');

/** In place of content that isn't there yet: a drawn sign, what will be there, and the button that leads on. */
export const soonBox = (line: string, more = '', sign = CLOCK, button = ''): string =>
  `<div class="soon"><div class="sign">${sign}</div><p>${line}</p>${more && `<small>${more}</small>`}${button}</div>`;

const draw = (title: string, content: string) =>
  paint('p-soon', pageHead(title, act('jvBack', '#/home')) + content);

/** A category of the user's own, a point without content, or the model that is still to come. */
export function renderSoon(name?: string, own?: string): void {
  if (name && !own) draw(esc(decoded(name)), soonBox('这一节的讲解还没写好'));
  else if (name) {
    const more = '它先在首页占个位置。不要了，在首页长按它就能隐藏或删除';
    draw(esc(decoded(name)), soonBox('这个大类还没有内容', more));
  } else {
    const more = '设计思路：n 增长时方格数量实时变化，同时 (-2)ⁿ 的符号在蓝、红之间切换';
    draw('乘方增长模型', soonBox('这一版原型先占位', more));
  }
}
