import { BETWEEN, BOUNDED, MARKS, NAMES, POWERS, TABLES, tokensOf } from './spoken-signs';

interface Phrase {
  text: string;
  /** How many terms and signs it has; "ABC" and "sin x" count as one. */
  parts: number;
  commas: number;
}
/** Behind "^" and "_", or what a command takes. */
interface Argument extends Phrase {
  source: string;
}

const FUNCTION = /^(?:(?:arc)?(?:sin|cos|tan|cot|sec|csc)|ln|lg)$/;
/** What belongs to the sign after it: the A of "∠ A", the bracket of "f(x)" and "u_n(x)". */
const BINDS = /^(?:[角偏Δ圆]|三角形|梯度|[fghuvSFGHPφψΓ]\d?(?: \w)?(?: .?撇)?)$/;
/** A point, or points in a row. */
const POINTS = /^(?:[A-Z]\d* ?)+$/;

/** In braces, what is no sequence. */
const MEMBER = /^(?:数对 .*|(?:负 )?\S+)$/;

const CLOSING = [')', ']', '}', '\\}', '⟩'];
/** Nobody can follow brackets within more brackets than that. */
const DEEPEST = 30;

/** In a bracket, where one must hear how far it goes. */
const ranged = ({ text, parts }: Phrase, wide = /分之/): string =>
  parts > 1 || wide.test(text) ? `(${text})` : text;
/** √a² is no (√a)². */
const UNDER_ROOT = /分之|的/;

/** Reads from left to right, as a teacher would who has the formula at her back. */
class Reader {
  private readonly tokens: string[];
  private at = 0;
  private depth = 0;
  private isTable = false;
  /** "f: A → B" is a map, 1 : 2 a ratio. */
  private readonly isMap: boolean;

  constructor(tex: string) {
    this.tokens = tokensOf(tex);
    this.isMap = this.tokens.includes(':') && this.tokens.includes('→');
  }

  all(): string {
    const said: string[] = [];
    while (this.at < this.tokens.length) {
      said.push(this.phrase('').text);
      // A bracket that nothing has opened.
      const stray = this.tokens[this.at++] ?? '}';
      if (stray !== '}') said.push(stray.replace('\\', ''));
    }
    return said.join(' ');
  }

  /** Up to the end of what `open` has begun. */
  private phrase(open: string): Phrase {
    const said: string[] = [];
    let [parts, commas] = [0, 0];
    /** After a term a minus takes away and a bar closes; elsewhere the minus makes negative and the bar opens. */
    let isTerm = false;
    if (++this.depth > DEEPEST) this.at = this.tokens.length;
    while (this.at < this.tokens.length) {
      const token = this.tokens[this.at]!;
      const isEnd = token === '|' ? open === '|' && isTerm : CLOSING.includes(token);
      if (isEnd || token.startsWith('\\end{')) break;
      this.at++;
      if (token === '&' && !this.isTable) continue;

      const before = said.at(-1) ?? '';
      const sign = this.sign(token, open, isTerm, before);
      const text = sign ?? apart(this.scripted(token, open, before), before);
      said.push(text);
      const isOne = (POINTS.test(before) && POINTS.test(text)) || FUNCTION.test(before) || BINDS.test(before);
      if (!isOne) parts++;
      if (token === ',') commas++;
      // A row that goes on below: its first minus still takes away.
      isTerm = sign === undefined || (sign === '；' && !this.isTable);
    }
    this.depth--;
    return { text: said.join(' '), parts, commas };
  }

  private group(open: string): Phrase {
    const inner = this.phrase(open);
    this.at++;
    return inner;
  }

  /** What stands between terms, or before one; nothing for a term. */
  private sign(token: string, open: string, isTerm: boolean, before: string): string | undefined {
    const next = this.tokens[this.at] ?? ')';
    if (token === '-' || token === '−') return isTerm && !CLOSING.includes(next) ? '减' : '负';
    if (token === '+') return isTerm || /^[\p{L}(\\]/u.test(next) ? '+' : '正';
    if (token.startsWith('\\\\')) return '；';
    if (token === '\\not') return '不';
    if (this.isMap && token === ':') return ':';
    if (this.isMap && token === '→') return '到';
    if (open === '\\{' && /[∣:]/.test(token)) return '满足';
    if (open === '(' && token === '∣') return '已知';
    if (token === '~' && /^[A-Z]$/.test(before)) return '服从';
    if (token === '~' && /度$/.test(before)) return '到';
    if (before.startsWith('向量') && /[·×]/.test(token)) return token === '·' ? '点乘' : '叉乘';
    return BETWEEN.get(token);
  }

  /** The next sign or group. */
  private argument(): Argument {
    const from = this.at++;
    const token = this.tokens[from] ?? '';
    if (/^\d./.test(token)) {
      // Of "\frac12" each takes one digit.
      this.tokens[--this.at] = token.slice(1);
      return { text: token[0]!, parts: 1, commas: 0, source: token[0]! };
    }
    if (token === '{') {
      const inner = this.group(token);
      return { ...inner, source: this.tokens.slice(from + 1, this.at - 1).join('') };
    }
    const text = this.sign(token, '', false, '') ?? this.term(token, '', '');
    return { text, parts: text.includes(' ') ? 2 : 1, commas: 0, source: token };
  }

  private scripted(token: string, open: string, before: string): string {
    const bounded = BOUNDED.get(token);
    const isPlace = token === '|' && /^[_^]$/.test(this.tokens[this.at] ?? '');
    let text = bounded ?? (isPlace ? '' : this.term(token, open, before));

    let [under, over, primes] = [undefined as Argument | undefined, undefined as Argument | undefined, 0];
    for (let next = this.tokens[this.at]; /^[_^']$/.test(next ?? ''); next = this.tokens[this.at]) {
      this.at++;
      if (next === '_') under = this.argument();
      else if (next === '^') over = this.argument();
      else primes++;
    }
    if (bounded) return withBounds(bounded, under, over);
    if (isPlace)
      return under && over ? `从 ${under.text} 到 ${over.text} 代入` : `在 ${(under ?? over)!.text} 处`;
    if (under && over && /^[CPA]$/.test(text) && !POINTS.test(before) && !/^\(/.test(over.source))
      return `从 ${under.text} 取 ${over.text} 的${text === 'C' ? '组合数' : '排列数'}`;

    if (under) text += indexed(text, under);
    if (primes) text += ` ${primes > 1 ? '两三四'[primes - 2] : ''}撇`;
    if (over)
      text += ` ${/^[([].*[)\]]$/.test(text) && !BINDS.test(before) ? '整体' : ''}${powerOf(text, over)}`;
    for (; this.tokens[this.at] === '!'; this.at++) text += ' 的阶乘';
    return text;
  }

  private term(token: string, open: string, before: string): string {
    if (MARKS.has(token)) return this.marked(MARKS.get(token)!);
    switch (token) {
      case '{':
        return this.group(token).text;
      case '(':
      case '[':
      case '\\{':
        return this.bracket(token, open, before);
      case '|':
      case '\\|':
        return this.bars(open);
      case '⟨': {
        const { text } = this.group(token);
        return `${text} 的${FUNCTION.test(before) || text.includes('向量') ? '夹角' : '内积'}`;
      }
      case '\\frac':
      case '\\dfrac':
      case '\\tfrac':
      case '\\cfrac':
        return this.fraction();
      case '\\binom':
      case '\\dbinom':
      case '\\tbinom':
        return `从 ${this.argument().text} 取 ${this.argument().text} 的组合数`;
      case '\\overset':
        return this.argument().text === 'frown' ? `弧 ${this.argument().text}` : this.argument().text;
      case '∁':
        return this.complement();
      case '\\sqrt':
        return this.root();
      case '\\vec':
      case '\\overrightarrow':
      case '\\boldsymbol':
      case '\\bm':
        return `向量 ${ranged(this.argument())}`;
    }
    const [, command, word] = /^\\(\w+) *\{(.*?)\}/.exec(token) ?? [];
    if (command === 'begin') return this.rows(word!);
    return NAMES.get(token) ?? word ?? token.replace('\\', '');
  }

  private marked(mark: string): string {
    const marked = this.argument();
    // A line with nothing over it is to be filled in; a digit with a dot comes again and again.
    if (!marked.text) return '填空';
    return `${ranged(marked)} ${mark === '点' && /\d/.test(marked.text) ? '循环' : mark}`;
  }

  /** Of what, and in which set. */
  private complement(): string {
    const isNamed = this.tokens[this.at] === '_';
    if (isNamed) this.at++;
    const whole = isNamed ? this.argument().text : '全集';
    return `${whole} 中 ${this.argument().text} 的补集`;
  }

  private bracket(open: string, around: string, before: string): string {
    const { text, commas } = this.phrase(open);
    const close = this.tokens[this.at++]?.replace('\\', '') ?? '';
    const isInterval = commas === 1 && (open === '[' || close === ']');
    const sides = open === '[' ? (close === ']' ? '闭' : '左闭右开') : '左开右闭';
    // Of {a, b} one takes the largest, and what has a condition is a set to every ear.
    const isSet =
      open === '\\{' && !/值$/.test(before) && !/满足/.test(text) && (commas > 0 || MEMBER.test(text));
    const isPair = around === '\\{' && open === '(' && commas === 1 && /^,?$/.test(before);
    const kind = isInterval ? `${sides}区间 ` : isPair ? '数对 ' : isSet ? '集合 ' : '';
    return `${kind}${open.replace('\\', '')}${text}${close}`;
  }

  private bars(open: string): string {
    const { text, parts } = this.phrase('|');
    // One bar alone: "x | x > 5" in a set, "A | B" in a chance.
    if (this.tokens[this.at] !== '|')
      return `${open === '\\{' ? '满足' : open === '(' ? '已知' : '|'} ${text}`;
    this.at++;
    const kind = /^(?!.*(?:点乘|夹角)).*向量/.test(text)
      ? '模'
      : /[A-Z]\d* ?[A-Z]/.test(text) && POINTS.test(text)
        ? '长'
        : '绝对值';
    const isNumber = parts === 2 && text.startsWith('负');
    return parts === 1 || isNumber ? `${text} 的${kind}` : `(${text}) 整体的${kind}`;
  }

  private fraction(): string {
    const [over, under] = [this.argument(), this.argument()];
    const isDerivative = [over, under].every(({ text }) => /^[d偏](?: |$)/.test(text));
    return isDerivative ? `${over.text} 比 ${under.text}` : `${ranged(under)} 分之 ${ranged(over)}`;
  }

  private root(): string {
    let degree = '';
    if (this.tokens[this.at] === '[') {
      this.at++;
      const { text } = this.group('[');
      degree = `${'一二三四五六七八九'[Number(text) - 1] ?? text} 次`;
    }
    return `${degree}根号 ${ranged(this.argument(), UNDER_ROOT)}`;
  }

  private rows(name: string): string {
    const [kind, outer] = [TABLES.get(name), this.isTable];
    this.isTable = kind !== undefined;
    const { text } = this.group('');
    this.isTable = outer;
    return kind ? `${kind} (${text})` : text;
  }
}

/** −|3| is no |−3|, −3² no (−3)², and ln|x| no |ln x|. */
function apart(text: string, before: string): string {
  const isSize = text.endsWith('绝对值');
  if (before === '负' && (isSize || /^\d+ 的.*方$/.test(text))) return `的 ${text}`;
  return isSize && (FUNCTION.test(before) || before.startsWith('log')) ? `(${text})` : text;
}

function withBounds(word: string, under?: Phrase, over?: Phrase): string {
  if (under && over) return `从 ${under.text} 到 ${over.text} ${word}`;
  const place = (under ?? over)?.text;
  if (!place) return word;
  if (word.endsWith('积分')) return `在 ${place} 上${word}`;
  return /^[求连]/.test(word) ? `对 ${place} ${word}` : `${place} 时的${word}`;
}

function indexed(base: string, index: Phrase): string {
  if (base === 'log') return ` 以 ${index.text} 为底`;
  if (/^\d+$/.test(index.text)) return index.text;
  // "a n" is how everybody reads a_n; but f_x is no "f(x)", and S_N no line from S to N.
  return index.parts > 1 || /^[xyzA-Z]$/.test(index.text) ? ` 下标 ${ranged(index)}` : ` ${index.text}`;
}

function powerOf(base: string, { text, source }: Argument): string {
  const power = POWERS.get(source) ?? `的 ${text} 次方`;
  if (FUNCTION.test(base)) return power.replace(/^的(?=[平立])/, '');
  const isWhole = /^\(.*\)$/.test(base);
  if (/^\([^()]+\)$/.test(source)) {
    const order = text.slice(1, -1);
    // With an index of its own it is one of many, and no function.
    return isWhole || /^[a-zφψ]$/i.test(base) ? `的 ${order} 阶导数` : `上标 ${order}`;
  }
  return source === '-1' && (/^[fgφ]$/.test(base) || (isWhole && base.includes('反函数')))
    ? '的反函数'
    : power;
}

/** Blanks where they keep words apart, and nowhere else. */
const tidy = (text: string): string =>
  text
    .replace(/ +/g, ' ')
    .replace(/ ?([+=；]) ?/g, '$1')
    .replace(/([([{]) /g, '$1')
    .replace(/ ([)\]},;:])/g, '$1')
    .replace(/([\w)\]α-ωΓΦ]) (?=[([])/g, '$1')
    .replace(/([A-Z]\d*) (?=[A-Z])/g, '$1')
    .replace(/(\d\.) (?=\d)/g, '$1')
    .replace(/([\u4e00-\u9fff，]) (?=[\u4e00-\u9fff，])/g, '$1')
    .trim();

/** A formula in words, for those who hear the page: 8^{x-1} is 「8 的 x 减 1 次方」. */
export const spoken = (tex: string): string => tidy(new Reader(tex).all());

const WORD = /(?:arc)?(?:sin|cos|tan|cot|sec|csc)|ln|lim|[a-z]{2,}/gi;
/** "8 / 12 / 6" and 「排列 · 组合」 are lists, "b/a" and "a·b" are not. */
const LIST = / [/·] |([一-龥])[/·](?=[一-龥])/g;
/** In 「朝 −y」 and "1.87，−2.67" nothing is taken away. */
const NEGATIVE = /([ （，])−(?=\S)/g;

/** A text with signs in it that is no TeX, as sliders show it: "x₁ → x₂", "R sinx", "92.5 kg". */
export const spokenText = (text: string): string =>
  spoken(
    text
      .replace(/∁_?([A-Z]) ?(?=[A-Z])/g, '∁_$1 ')
      .replace(WORD, '\\text{$&}')
      .replace(LIST, '$1, ')
      .replace(NEGATIVE, '$1－')
      .replaceAll('→', '\\rightarrow '),
  );
