import { expect, it } from 'vitest';
import { chemHtml, chemParts } from './chemistry';

/** Subscripts after "_", charges after "^", conditions in braces, words in quotes. */
const written = (source: string) =>
  chemParts(source)
    .map(({ t, s }) => ({ sub: `_${s}`, sup: `^${s}`, eq: `={${s}}`, text: `"${s}"` })[t as string] ?? s)
    .join('');

it.each([
  ['2H2O', '2H_2O'],
  ['O2- Mg2+ Fe3+ H+ OH-', 'O^2− Mg^2+ Fe^3+ H^+ OH^−'],
  ['SO42- SO4^2- CO32-', 'SO_4^2− SO_4^2− CO_3^2−'],
  ['NH4+ NO3- Na^1+', 'NH_4^+ NO_3^− Na^+'],
  ['[Cu(NH3)4]2+ [Fe(CN)6]3- K4[Fe(CN)6]', '[Cu(NH_3)_4]^2+ [Fe(CN)_6]^3− K_4[Fe(CN)_6]'],
  ['CuSO4·5H2O', 'CuSO_4·5H_2O'],
  ['Al2(SO4)3', 'Al_2(SO_4)_3'],
  ['2KClO3 ={MnO2} 2KCl + 3O2↑', '2KClO_3 ={MnO2} 2KCl + 3O_2↑'],
  ['H2O2 → H2O', 'H_2O_2 ={} H_2O'],
  ['NaCl -> x', 'NaCl ={} "x"'],
  ['4 个 P 、 5 个 O2', '"4" "个" P"、""5" "个" O_2'],
  ['2H abc Hello', '2H "abc" "Hello"'],
])('%s', (source, parts) => {
  expect(written(source)).toBe(parts);
});

it('words cannot bring markup along', () => {
  expect(chemHtml(chemParts('<img> ={<b>} O2'))).not.toMatch(/<img|<b>/);
});
