import { esc } from '../base/text';
import { act } from '../shell/act';
import { paint } from '../shell/paint';

/** A hash that someone typed or cut may hold half a percent code: then it is shown as it stands. */
function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

const body = (sign: string, line: string, more: string) =>
  `<div class="soon"><div class="sign" aria-hidden="true">${sign}</div><p>${line}</p><small>${more}</small></div>`;

/** What is planned but not there yet: a category of the user's own, a point without content. */
export function renderSoon(name?: string): void {
  const title = name ? esc(decoded(name)) : '乘方增长模型';
  const content = name
    ? body('◔', '这个大类还没有内容', '板块已经建好，接下来按数学、英语同样的方式加内容：章节 / 短文 / 模型')
    : body('◔', '这一版原型先占位', '设计思路：n 增长时方格数量实时变化，同时 (-2)ⁿ 的符号在蓝、红之间切换');
  paint(
    'p-soon',
    `<header class="hdr"><button type="button" class="back" aria-label="返回" onclick="${act('jvBack', '#/home')}">‹</button>
      <h1>${title}</h1></header>${content}`,
  );
}
