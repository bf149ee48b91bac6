import { decoded, esc } from '../base/text';
import { act } from '../shell/act';
import { pageHead } from '../shell/markup';
import { paint } from '../shell/paint';
import { soonBox } from '../shell/soon';
import { getMods } from './modules';

const draw = (title: string, content: string) =>
  paint('p-soon', pageHead(title, act('jvBack', '#/home')) + content);

/** A category of the user's own, what a lineage graph names and no page explains, or the model that is still to come. */
export function renderSoon(name?: string): void {
  const title = decoded(name ?? '');
  if (!title) {
    const more = '设计思路：n 增长时方格数量实时变化，同时 (-2)ⁿ 的符号在蓝、红之间切换';
    draw('乘方增长模型', soonBox('这一版原型先占位', more));
  } else if (getMods().some(({ name }) => name === title)) {
    const more = '板块已经建好，接下来按数学、英语同样的方式加内容：章节 / 短文 / 模型';
    draw(esc(title), soonBox('这个大类还没有内容', more));
  } else draw(esc(title), soonBox('这一节的讲解还没写好'));
}
