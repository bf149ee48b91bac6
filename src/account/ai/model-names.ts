const NAME = /^[a-z0-9][\w.-]{1,30}$/i;
const WORDS = /^(but|and|you|passed)$/i;

/** The model names that a provider lists when it refuses an unknown one, or null. */
export function aiLearnModels(text: string): string[] | null {
  const [, rest] = /supported API model names are ([\s\S]*)/i.exec(text) ?? [];
  if (rest === undefined) return null;
  // A name may hold a full stop; the sentence ends at one that nothing follows.
  const [list] = rest.split(/\(|\.(?=\s|$)|\sbut\s/i);
  const names = list!
    .replace(/(^|[^\w.-])(?:and|or)(?![\w.-])/g, '$1,')
    .split(/[,，、]/)
    .map((piece) => piece.replace(/[\s"'`。\\]/g, '').replace(/\.+$/, ''))
    .filter((name) => NAME.test(name) && !WORDS.test(name));
  return names.length ? names : null;
}
