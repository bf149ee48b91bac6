import { expect, test } from 'vitest';
import { integralTable } from './integral-table';

test('the table of antiderivatives opens at 1/x and marks the chosen row', () => {
  const { vals, i0, fig, out } = integralTable.wjtab;
  expect(vals[i0!]).toBe('1/x');
  expect(fig(2).match(/class="on".*?<\/div>/)![0]).toContain('$\\ln|x|+C$');
  expect(out(7)).toContain('第 8 条');
});
