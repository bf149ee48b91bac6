import { fmt } from '../../base/text';
import { act } from '../../shell/act';
import { button, pageHead } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { counter } from '../markup';

const MOST = 6;
const [FIRST_FADE, NEXT_FADE] = [420, 90];
export const state = {
  ca: 5,
  cb: -3,
  /** All fades of the present dots: an old one must not reach the dots that come after. */
  timers: [] as ReturnType<typeof setTimeout>[],
};

/** Two numbers as dots of +1 and −1 that cancel each other in pairs. */
export function renderCancel(): void {
  state.timers.forEach(clearTimeout);
  const { ca: a, cb: b } = state;
  const row = (name: string, n: number, change: 'chgA' | 'chgB') =>
    `<div class="row"><span class="txt">${name}</span>${counter({ what: name, value: n, least: -MOST, most: MOST, call: (by) => act(change, by) })}</div>`;
  paint(
    'p-cancel',
    `${pageHead('正负抵消模型', act('jvBack', '#/detail/model/cancel'))}
    <p class="note">1.4 有理数的加减 · 蓝点 +1，橙点 −1，一对相互抵消</p>
    <div class="card rows">${row('第一个加数', a, 'chgA')}${row('第二个加数', b, 'chgB')}</div>
    <section class="card"><h2>第一个加数的点</h2>${dots(a)}</section>
    <section class="card"><h2>第二个加数的点</h2>${dots(b)}</section>
    <section class="card tinted result" aria-live="polite"><h2>算式与结果</h2>
      <p class="sum">${fmt(a)} + ${b ? `(${fmt(b)})` : 0} = ${fmt(a + b)}</p><p class="note">${reason(a, b)}</p></section>
    ${button('重新演示', act('renderCancel'), 'ghost')}
    <p class="note">抵消掉的点会淡出，剩下点的颜色就是结果的符号</p>`,
  );
  state.timers = Array.from({ length: pairs(a, b) }, (_, k) =>
    setTimeout(() => fade(k), FIRST_FADE + k * NEXT_FADE),
  );
}

const pairs = (a: number, b: number) => (a * b < 0 ? Math.min(Math.abs(a), Math.abs(b)) : 0);

function dots(n: number): string {
  if (!n) return '<p class="dots mut" data-fresh>没有点（0）</p>';
  const sign = n > 0 ? '+' : '−';
  return `<p class="dots${n > 0 ? '' : ' minus'}" role="img" aria-label="${Math.abs(n)} 个${n > 0 ? '正点' : '负点'}" data-fresh>${`<span>${sign}</span>`.repeat(Math.abs(n))}</p>`;
}

function fade(k: number): void {
  for (const row of document.querySelectorAll('#p-cancel .dots')) row.children[k]?.classList.add('gone');
}

function reason(a: number, b: number): string {
  if (!a || !b) return '有一个加数是 0，结果就是另一个数';
  if (a * b > 0) return '同号相加：点不会抵消，个数直接相加，符号不变';
  if (a + b === 0) return `异号相加：抵消 ${pairs(a, b)} 对，一个点也不剩，结果是 0`;
  const kind = a + b > 0 ? '正点' : '负点';
  return `异号相加：抵消 ${pairs(a, b)} 对，剩 ${Math.abs(a + b)} 个${kind}，结果取绝对值大者的符号`;
}

function change(addend: 'ca' | 'cb', by: number): void {
  state[addend] = Math.min(MOST, Math.max(-MOST, state[addend] + by));
  renderCancel();
}
export const chgA = (by: 1 | -1): void => change('ca', by);
export const chgB = (by: 1 | -1): void => change('cb', by);
