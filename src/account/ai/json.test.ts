import { expect, test } from 'vitest';
import { qzJSON } from './json';

test.each([
  ['a fence around it', '```JSON\n{"a":"x"}\n```', 'x'],
  ['words around it', 'Here: {"a":"x"} Done.', 'x'],
  ['valid as it stands', String.raw`{"a":"\ttab \\frac"}`, '\ttab \\frac'],
  ['line breaks and TeX', '{"a":"one\ntwo\r $\\frac12$ \\theta"}', 'one\ntwo\n $\\frac12$ \\theta'],
  ['its escapes stay', '{"a":"\n\\u4e2d \\"q\\" \\\\ \\/"}', '\n中 "q" \\ /'],
  [
    'a new row that has lost a backslash',
    String.raw`{"a":"$\\begin{cases}x+y=3\\x-y=1\\end{cases}$"}`,
    String.raw`$\begin{cases}x+y=3\\x-y=1\end{cases}$`,
  ],
])('a reply is read: %s', (_, reply, text) => expect(qzJSON(reply)).toEqual({ a: text }));

test.each([null, '', 'no', '[{"a":1},{"b":2}]', '{"a":'])('%s can’t be read', (reply) =>
  expect(() => qzJSON(reply)).toThrow('AI 给的格式坏了，没解析出来，再点一次'),
);
