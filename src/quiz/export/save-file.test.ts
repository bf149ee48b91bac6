import { afterEach, expect, test, vi } from 'vitest';
import { qzB64, qzSaveFile } from './save-file';

afterEach(() => vi.unstubAllGlobals());

test('a whole bank is encoded, and half a character is not', () => {
  const bank = '题 $\\frac{1}{2}$ 😀'.repeat(40_000);
  expect(Buffer.from(qzB64(bank), 'base64').toString('utf8')).toBe(bank);
  expect(qzB64('😀'.slice(0, 1))).toBe('');
});

test.each([
  ['/sdcard/Orvessa/a.txt', 'a', { ok: true, native: true, where: '/sdcard/Orvessa/a.txt' }],
  ['ERR:磁盘满了', 'a', { ok: false, err: '磁盘满了' }],
  ['/sdcard/a.txt', '\ud83d', { ok: false, err: '内容编码失败' }],
])('the app shell answers %s', (answer, text, saved) => {
  vi.stubGlobal('OrvSave', { save: () => answer });
  expect(qzSaveFile('a.txt', 'text/plain', text)).toEqual(saved);
});

test('a shell that answers nothing, or fails, leaves the file to the browser', () => {
  const link = { click: vi.fn(), remove: () => {} };
  vi.stubGlobal('document', { createElement: () => link, body: { append: () => {} } });
  for (const save of [() => undefined, () => expect.fail()]) {
    vi.stubGlobal('OrvSave', { save });
    expect(qzSaveFile('a.txt', 'text/plain', 'a')).toMatchObject({ ok: true, native: false });
  }
  expect(link.click).toHaveBeenCalledTimes(2);
});
