import { mtex } from '../base/formula';
import { act, VALUE } from '../shell/act';
import { button, pageHead } from '../shell/markup';
import { paint } from '../shell/paint';
import { ztCell, ztRaw, ztVal } from './normal';

const LAST = 3.99;

const byId = (id: string) => document.getElementById(id);
const input = () => byId('zt-in') as HTMLInputElement | null;

/** One number for a text: the cell that is read, printed and marked. */
export function ztQuery(text?: string): void {
  const out = byId('zt-out');
  if (!out) return;
  const z = Number.parseFloat(text ?? '');
  if (Number.isNaN(z)) {
    out.innerHTML = '';
    return;
  }
  const a = Math.abs(z);
  if (a > LAST) {
    out.innerHTML = `<p class="limit">表只取到 z=${z < 0 ? '−' : ''}3.99。z 再${z < 0 ? '小' : '大'}时 Φ(z) 已经非常接近 ${z < 0 ? 0 : 1}，一般直接按 ${z < 0 ? 0 : 1} 处理。</p>`;
    return;
  }
  const cell = ztCell(a);
  const negative = z < 0 && cell > 0;
  const p = ztVal(a)!;
  const shown = (cell / 100).toFixed(2);
  const result = (negative ? 1 - p : p).toFixed(4);
  const mirror = negative ? `<p>负数用对称性：Φ(−z)=1−Φ(z) = 1 − ${p.toFixed(4)}</p>` : '';
  out.innerHTML = `<p>Φ(${negative ? '−' : ''}${shown}) = <b>${result}</b></p>${mirror}<p>P(0&lt;Z&lt;${shown}) = ${(p - 0.5).toFixed(4)}</p>`;
  byId('zt-t')?.querySelector('.on')?.classList.remove('on');
  byId('zt-t')?.querySelector(`[data-i="${cell}"]`)?.classList.add('on');
}

export function ztPick(z: number): void {
  const text = z.toFixed(2);
  const field = input();
  if (field) field.value = text;
  ztQuery(text);
}

export const ztLook = (): void => ztQuery(input()?.value);

const cell = (value: number, i: number) =>
  `<td data-i="${i}" onclick="${act('ztPick', i / 100)}">${value >= 10000 ? '1.0000' : String(value).padStart(4, '0')}</td>`;

function table(): string {
  const heads = Array.from({ length: 10 }, (_, c) => `<th scope="col">.0${c}</th>`).join('');
  const rows = Array.from({ length: 40 }, (_, r) => {
    const cells = ztRaw()
      .slice(10 * r, 10 * r + 10)
      .map((value, c) => cell(value, 10 * r + c));
    return `<tr><th scope="row">${(r / 10).toFixed(1)}</th>${cells.join('')}</tr>`;
  });
  return `<table id="zt-t"><thead><tr><th scope="col">z</th>${heads}</tr></thead><tbody>${rows.join('')}</tbody></table>`;
}

export function renderZt(): void {
  paint(
    'p-zt',
    `<div data-fresh>${pageHead('标准正态分布表', act('jvBack', '#/chapter'))}
    <div class="card"><label class="lab" for="zt-in">查表 · 输入 z 立即出 Φ(z)</label>
      <div class="zt-ask"><input id="zt-in" type="number" step="0.01" inputmode="decimal" placeholder="例如 1.96" oninput="${act('ztQuery', VALUE)}">
      ${button('查', act('ztLook'))}</div>
      <div id="zt-out" role="status"></div>
      <p class="note">Φ(z)=P(Z≤z)，即“小于等于 z 的概率”。负数不必另查：Φ(−z)=1−Φ(z)。已知概率反求 z 就顺着表倒着找。</p></div>
    <div class="card"><p class="lab">完整表 · 0.00 ~ 3.99</p>
      <div class="zt-scroll" role="region" aria-label="完整表" tabindex="0">${table()}</div>
      <p class="note">${mtex('格子里是 Φ(z) 的四位小数（省略了前导的 “0.”）：例如 1.9 行、.06 列写着 9750，就是 Φ(1.96)=0.9750。点任意格子会把 $z$ 填进上面的查询框。')}</p></div></div>`,
  );
}
