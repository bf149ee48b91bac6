/** An item of a printed index, such as "定理:2.2.1:39". */
interface IndexItem {
  /** Kind and number, as in "定理:2.2.1". */
  key: string;
  kind: string;
  number: string;
  /** "39", "p39" or "约 p39"; empty when the book names none. */
  page: string;
}

export function splitItem(item: string): IndexItem {
  const [kind = '', number = '', page = ''] = item.split(':');
  return { key: `${kind}:${number}`, kind, number, page };
}
