/** Signs of running text and commands of formulas, as one small language. */
const SIGNS: [written: RegExp, sign: string][] = [
  [/\\left|\\right|\\[,;!: ]|~/g, ''],
  [/\\times|\\cdot|×|·/g, '*'],
  [/\\div|÷/g, ':'],
  [/−/g, '-'],
  [/\\d?frac\s*(\d)\s*(\d)/g, '\\frac{$1}{$2}'],
  [/\\dfrac/g, '\\frac'],
  [/²/g, '^2'],
  [/³/g, '^3'],
  [/\s+/g, ''],
];
const NUMBER = /^\d+(?:\.\d+)?/;

/** The value of an expression made of numbers alone; nothing for any other. */
export function numberIn(expression: string): number | undefined {
  let rest = SIGNS.reduce((text, [written, sign]) => text.replace(written, sign), expression);
  const take = (sign: string) => {
    if (!rest.startsWith(sign)) return false;
    rest = rest.slice(sign.length);
    return true;
  };
  const group = (open: string, close: string) => {
    if (!take(open)) return Number.NaN;
    const value = sum();
    return take(close) ? value : Number.NaN;
  };
  const atom = (): number => {
    if (take('\\frac')) return group('{', '}') / group('{', '}');
    if (take('\\sqrt')) return Math.sqrt(/^\d/.test(rest) ? digit() : group('{', '}'));
    if (rest.startsWith('(')) return group('(', ')');
    const found = NUMBER.exec(rest)?.[0];
    rest = rest.slice(found?.length ?? 0);
    return found === undefined ? Number.NaN : Number(found);
  };
  const digit = () => {
    const value = Number(rest.charAt(0));
    rest = rest.slice(1);
    return value;
  };
  const power = (): number => {
    const base = atom();
    if (!take('^')) return base;
    return base ** (rest.startsWith('{') ? group('{', '}') : digit());
  };
  const product = (): number => {
    let value = take('-') ? -power() : power();
    for (;;) {
      if (take('*')) value *= power();
      else if (take(':') || take('/')) value /= power();
      else return value;
    }
  };
  const sum = (): number => {
    let value = product();
    for (;;) {
      if (take('+')) value += product();
      else if (take('-')) value -= product();
      else return value;
    }
  };
  const value = sum();
  return rest || !Number.isFinite(value) ? undefined : value;
}

/** Equalities between numbers that don't hold, in formulas and between them. */
export function falseEqualities(text: string): string[] {
  if (!text.includes('=')) return [];
  const formulas = [...text.matchAll(/\$+([^$]+)\$+/g)].flatMap(([, tex = '']) =>
    tex.split(/[,，;；]|\\\\|\\q?quad/),
  );
  const plain = text.replace(/\$+[^$]+\$+|<[^>]*>/g, 'x');
  const sums = [
    ...plain.matchAll(
      /(?<![\w.%²³)°+−×÷·/]\s*)[\d(−-][\d\s.+−×÷·()²³/=-]*=[\d\s.+−×÷·()²³/-]*\d(?!\s*[\w.%²³°(+−×÷/])/g,
    ),
  ];
  return [...formulas, ...sums.map(([sum]) => sum)].flatMap((chain) => {
    const sides = chain.split('=');
    return sides.slice(1).flatMap((right, index) => {
      const [a, b] = [numberIn(sides[index]!), numberIn(right)];
      const isFalse = a !== undefined && b !== undefined && Math.abs(a - b) > 1e-9 * Math.max(1, Math.abs(a));
      return isFalse ? [`${sides[index]!.trim()} = ${right.trim()}`] : [];
    });
  });
}
