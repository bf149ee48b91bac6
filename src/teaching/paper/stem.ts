import { qzT, withoutNumber } from '../../quiz/question-text';

/** A line of options may hold tabs too. */
const isRow = (line: string) => line.includes('\t') && !/^\s*[A-D][.．、]/.test(line);
/** Lines that all begin with a tab are only moved in. */
const isTable = (lines: readonly string[]) =>
  lines.length > 1 && isRow(lines[0]!) && lines.some((line) => /^\S/.test(line));

const tableRow = (line: string) => {
  const cells = line.split('\t').map((cell) => `<span role="cell">${qzT(cell.trim())}</span>`);
  return `<span role="row">${cells.join('')}</span>`;
};

/** A question's text. Tables copied from a document come as lines with tabs. */
export function stemText(q: string): string {
  const text = withoutNumber(q.trim());
  const parts: string[][] = [];
  for (const line of text.split('\n')) {
    const last = parts.at(-1);
    if (last && isRow(last[0]!) === isRow(line)) last.push(line);
    else parts.push([line]);
  }
  if (!parts.some(isTable)) return qzT(text);
  return parts
    .map((lines) =>
      isTable(lines)
        ? `<span class="pp-table"><span role="table">${lines.map(tableRow).join('')}</span></span>`
        : qzT(lines.join('\n')),
    )
    .join('\n');
}
