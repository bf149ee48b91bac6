import { decoded, esc } from '../base/text';
import { act } from './act';
import { pageHead } from './markup';
import { paint } from './paint';

/** Says in place of a page's content what will be there. */
export const soonBox = (line: string, more = '', sign = '◔'): string =>
  `<div class="soon"><div class="sign" aria-hidden="true">${sign}</div><p>${line}</p>${more && `<small>${more}</small>`}</div>`;

const draw = (title: string, content: string) =>
  paint('p-soon', pageHead(title, act('jvBack', '#/home')) + content);

/** A category of the user's own, or a point without content. */
export function renderSoon(name?: string): void {
  if (name) {
    const more = '板块已经建好，接下来按数学、英语同样的方式加内容：章节 / 短文 / 模型';
    draw(esc(decoded(name)), soonBox('这个大类还没有内容', more));
  } else {
    const more = '设计思路：n 增长时方格数量实时变化，同时 (-2)ⁿ 的符号在蓝、红之间切换';
    draw('乘方增长模型', soonBox('这一版原型先占位', more));
  }
}
