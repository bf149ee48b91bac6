import { UNI_THMS } from '../../generated/theorem-cards';
import { own } from '../base/shape';
import { hooks } from '../catalogue/hooks';
import { words } from '../catalogue/markup';
import { act } from '../shell/act';
import { piece } from '../shell/paint';
import { THM_OPEN } from './folds';
import { lines, RETOLD } from './markup';
import type { TheoremCardEntry } from './types';

const END = '证毕';

/** The theorems of a lecture's section, each with its proof, folded to their names. */
export function thmCard(id: string): string {
  const theorems = own(UNI_THMS, id);
  if (!theorems) return '';
  return `<div class="thms"><p class="lab thms-head"><b>§2.2 定理原文</b><span>点标题展开陈述与证明</span></p>
    ${theorems.map((theorem) => entry(id, theorem)).join('')}
    <p class="ofoot">据原书${RETOLD}（《数学分析》上册 §2.2，p39–42）；图形（图 2.2.2）与公式编号未录入。</p></div>`;
}

function entry(id: string, { num, name, page, ...texts }: TheoremCardEntry): string {
  const key = `${id}|${num}`;
  const open = Boolean(THM_OPEN[key]);
  return piece(
    `thm-${num}`,
    `<div class="thm-i"><button type="button" class="thm-h" aria-expanded="${open}" onclick="${act('thmToggle', key)}">
    <b>定理 ${num}</b><span class="txt">${words(name)}</span><small>${page}</small></button>${open ? passage(id, texts) : ''}</div>`,
  );
}

function passage(
  id: string,
  { pre = [], stmt, proof, note }: Pick<TheoremCardEntry, 'pre' | 'stmt' | 'proof' | 'note'>,
): string {
  const steps = proof.map((text) => lines([text], text === END ? 'otxt end' : 'otxt')).join('');
  return `<div class="orig">${lines([...pre, ...stmt], 'otxt')}${steps}${note ? `<p class="ofoot">${words(note)}</p>` : ''}${hooks.passageChips(stmt, id)}</div>`;
}
