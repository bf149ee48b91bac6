import type { Case } from '../case';

export default [
  { shows: { 'r-n': '5', 'r-an': '1.2', 'r-df': '0.2' }, figure: ['a5 = 1.2', 'y = 1'] },
  { at: [0, 0], shows: { 'r-n': '2' } },
  { at: [0, 1], shows: { 'c-main': 'aₙ = 1.1：与 1 还差 0.1' }, figure: ['a10 = 1.1'] },
  { drag: { slider: 3 }, shows: { 'r-an': '1.3333' }, figure: ['a3 ≈ 1.333'] },
  { at: [1, 0], shows: { 'c-main': 'x = 0.8：f(x) = 1.8，与 2 相差 0.2' } },
  { drag: { slider: 1 }, shows: { 'r-fx': '无定义', 'r-df2': '—', 'c-main': 'x = 1：f(1) 没有定义' } },
  { drag: { slider: 1.1 }, shows: { 'r-fx': '2.1', 'r-df2': '0.1' } },
  { drag: { slider: 5 }, shows: { 'r-x': '2.8', 'r-df2': '1.8' } },
] satisfies Case[];
