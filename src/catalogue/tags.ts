/** Printed contents: whether the tag belongs to the number, so that "§1.1" does not take "§1.10". */
export const isUnder = (tag: string, number: string): boolean =>
  tag.startsWith(number) && ['.', ' '].includes(tag.charAt(number.length));
