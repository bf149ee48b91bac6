/** JSON as models write it: in a code fence, with words around it, with line breaks and TeX inside texts. */
export function qzJSON(raw: unknown): unknown {
  const text = String(raw ?? '')
    .replace(/^```(?:json)?/i, '')
    .replace(/```$/, '')
    .trim();
  const [from, to] = [text.indexOf('{'), text.lastIndexOf('}')];
  const object = from >= 0 && to > from ? text.slice(from, to + 1) : text;
  try {
    return JSON.parse(object);
  } catch {
    // Perhaps only its texts are broken.
  }
  try {
    return JSON.parse(repaired(object));
  } catch {
    throw new Error('AI 给的格式坏了，没解析出来，再点一次');
  }
}

/** Inside texts, line breaks and backslashes that begin no escape become escapes. */
const repaired = (json: string): string =>
  json.replace(/"(?:[^"\\]|\\[\s\S])*"/g, (text) =>
    text
      .replace(/\\(?:["\\/nr]|u[0-9a-fA-F]{4})|\\/g, (found) => (found === '\\' ? '\\\\' : found))
      .replace(/[\n\r]/g, '\\n'),
  );
