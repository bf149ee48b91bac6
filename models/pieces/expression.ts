/** Functions written as text: "x*x - 1", "2sin(x)/x". */
type Fn = (x: number) => number;

const NAMES = ['sin', 'cos', 'tan', 'asin', 'acos', 'atan', 'sqrt', 'abs', 'exp', 'log', 'pow', 'min', 'max'];
const CONSTANTS: Record<string, number> = { PI: Math.PI, E: Math.E };
const TOKEN = /\s*(?:(\d+\.?\d*|\.\d+)|([A-Za-z]+)|(\*\*|[-+*/^(),]))/y;

/**
 * The function of x that a text stands for: + − * / ^, brackets, `PI`, `E` and the usual functions; `log` is the
 * natural one. What it cannot read is an error that names the text.
 */
export function expression(source: string): Fn {
  const tokens: string[] = [];
  TOKEN.lastIndex = 0;
  const text = source.trim().replaceAll('−', '-');
  while (TOKEN.lastIndex < text.length) {
    const match = TOKEN.exec(text);
    if (!match) throw new Error(`Not a function of x: "${source}"`);
    tokens.push(match[0].trim());
  }
  let next = 0;
  const take = (...wanted: string[]) => (wanted.includes(tokens[next]) ? tokens[next++] : undefined);
  const expect = (wanted: string) => {
    if (!take(wanted)) throw new Error(`Not a function of x: "${source}"`);
  };

  const sum = (): Fn => {
    let left = product();
    for (let sign = take('+', '-'); sign; sign = take('+', '-')) {
      const [a, b, factor] = [left, product(), sign === '+' ? 1 : -1];
      left = (x) => a(x) + factor * b(x);
    }
    return left;
  };
  const product = (): Fn => {
    let left = signed();
    for (;;) {
      const sign = take('*', '/');
      // "2x" and "2(x + 1)" are products, too.
      if (!sign && !/^(?:[A-Za-z]|\()/.test(tokens[next] ?? '')) return left;
      const [a, b] = [left, signed()];
      left = sign === '/' ? (x) => a(x) / b(x) : (x) => a(x) * b(x);
    }
  };
  const signed = (): Fn => {
    if (take('+')) return signed();
    if (!take('-')) return power();
    const value = signed();
    return (x) => -value(x);
  };
  const power = (): Fn => {
    const base = single();
    if (!take('^', '**')) return base;
    const exponent = signed();
    return (x) => base(x) ** exponent(x);
  };
  const single = (): Fn => {
    const token = tokens[next++] ?? '';
    if (token === 'x') return (x) => x;
    if (Object.hasOwn(CONSTANTS, token)) return () => CONSTANTS[token];
    if (NAMES.includes(token)) {
      expect('(');
      const values = [sum()];
      while (take(',')) values.push(sum());
      expect(')');
      const call = Math[token as 'pow'] as (...args: number[]) => number;
      return (x) => call(...values.map((value) => value(x)));
    }
    if (token === '(') {
      const value = sum();
      expect(')');
      return value;
    }
    const number = Number(token || Number.NaN);
    if (Number.isNaN(number)) throw new Error(`Not a function of x: "${source}"`);
    return () => number;
  };

  const whole = sum();
  if (next < tokens.length) throw new Error(`Not a function of x: "${source}"`);
  return whole;
}
