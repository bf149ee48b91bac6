import { afterEach, expect, test, vi } from 'vitest';
import { lastVisit, viewAbout } from './visit';

afterEach(() => vi.unstubAllGlobals());

const VIEWS: [string, ...string[]][] = [
  ['单调性与极值'],
  ['闭区间上的最值'],
  ['平方差'],
  [''],
  ['三角形'],
  ['等腰三角形'],
  ['正方形', '平方根'],
];

test.each([
  [{ about: ['平方差公式'] }, 2],
  [{ about: ['极值与最值', '闭区间上的最值'] }, 1],
  [{ about: ['最值'] }, 1],
  [{ about: ['曲线的凹凸'] }, 0],
  [{ about: ['韦达定理', '方程的根'] }, 3],
  [{ about: ['等腰三角形的性质'] }, 5],
  [{ about: ['三角形的内角和'] }, 4],
  [{ about: ['平方根'] }, 6],
  [{ view: 1, step: 0 }, 0],
  ['', 0],
])('who comes from %j finds view %i', (name, view) => {
  vi.stubGlobal('window', { name: JSON.stringify(name) });
  expect(viewAbout(VIEWS, (view) => (view === 3 ? '韦达定理：两根的和' : ''))).toBe(view);
  const isReturn = typeof name === 'object' && 'view' in name;
  expect(Boolean(lastVisit({ view: 0, step: 0 }))).toBe(isReturn);
});
