import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import type { StepperModel } from './model';

/** What a pupil reads at a stop: the value box, then the cells. */
type Shown = readonly [box: string, ...cells: string[]];

/** Worked out by hand: what every figure of a family shows at a stop or two. */
type Expected<Family> = { readonly [Key in keyof Family]: Readonly<Record<number, Shown>> };

/** Compares a family's read-outs with `expected`, and its drawings with those stored beside the test. */
export function testFamily<Family extends Record<string, StepperModel>>(
  family: Family,
  expected: Expected<Family>,
): void {
  test.each(Object.keys(family))('%s', (key) => {
    expect(expected[key], 'enter here what the figure shows at a stop or two').toBeDefined();
    const model = family[key]!;
    const stops = Object.keys(expected[key]!).map(Number);
    const shown = stops.map((stop) => [stop, [model.fmt(model.vals[stop]), ...cells(model.out(stop))]]);
    expect(Object.fromEntries(shown)).toEqual(expected[key]);
    expect(drawings(model)).toMatchSnapshot();
  });
}

export const cells = (out: string): string[] =>
  [...out.matchAll(/<div class="v"[^>]*>(.*?)<\/div>/g)].map(([, value]) => value!);

/** The first stop's drawing shape by shape, every other stop as a digest. */
function drawings(model: StepperModel): string {
  if (model.raw) return outline(model.raw());
  const first = model.i0 ?? 0;
  const others = model.vals.flatMap((_, stop) =>
    stop === first ? [] : `${stop} ${digest(model.fig(stop))}`,
  );
  return `${outline(model.fig(first))}\nother stops: ${others.join(', ')}`;
}

/** A drawing for people who compare two: a line for each shape, long curves shortened to their ends. */
export function outline(markup: string): string {
  return unheard(markup)
    .replace(/ (?:d|points)="([^"]{80,})"/g, (_, curve: string) => {
      return ` "${curve.slice(0, 12)}…${curve.slice(-12)} ${digest(curve)}"`;
    })
    .replace(/ xmlns="[^"]*"/, '')
    .replace(/ [\w-]+="([^"]*)"/g, ' $1')
    .replace(/<\/\w+>|<tspan/g, '')
    .replace(/\/?>/g, ' ')
    .split('<')
    .map((shape) => shape.trim())
    .join('\n')
    .trim();
}

/** What is heard of a label follows from its text. */
const unheard = (markup: string) => markup.replace(/ role="img" aria-label="[^"]*"/g, '');

const digest = (text: string) => createHash('sha256').update(unheard(text)).digest('hex').slice(0, 6);
