/** A text read sentence by sentence: the sentence, its spot on the picture and its explanation belong together. */
import './reader.css';
import { icon } from '../runtime/icons';
import type { Point } from '../runtime/layout';
import { texEscape } from '../runtime/text';
import { type Panel, type PanelItem, panel } from './panel';
import { pin } from './pin';
import { speakButton, stopSpeaking } from './speech';

export interface Sentence {
  id: string;
  /** Without it, the step explains something else, such as the whole. */
  text?: string;
  /** The word on the picture's spot; it is marked in the sentence. */
  pin?: string;
  /** Where the spot is, in the picture's own units. */
  at?: Point;
  below?: boolean;
  /** Word → what it means. */
  notes?: Readonly<Record<string, string>>;
  /** Character → how it is read. */
  ruby?: Readonly<Record<string, string>>;
  gloss?: string;
  title?: string;
  /** Markup at the end of the step. */
  html?: string;
}

interface ReaderOptions {
  opener: HTMLElement;
  /** Adds a button that reads the sentence aloud. */
  lang?: string;
  /** Hears of every new sentence; of nothing when the panel closes. */
  onFocus?: (sentence?: Sentence) => void;
}

export interface Reader {
  panel: Panel;
  /** Draws the spots; `place` turns `at` into stage pixels, or hides a spot. */
  pins(parent: Element, place?: (sentence: Sentence) => Point | null | undefined): void;
  open(id: string): void;
  close(): void;
  current(): Sentence | undefined;
}

/** The sentence with its word marked and the readings over their characters. */
function quotation({ text = '', pin: word = '', ruby = {} }: Sentence): string {
  const read = (part: string) =>
    [...part]
      .map((char) =>
        Object.hasOwn(ruby, char)
          ? `<ruby>${texEscape(char)}<rt>${texEscape(ruby[char])}</rt></ruby>`
          : texEscape(char),
      )
      .join('');
  const start = word ? text.indexOf(word) : -1;
  if (start < 0) return read(text);
  const end = start + word.length;
  return `${read(text.slice(0, start))}<strong>${read(word)}</strong>${read(text.slice(end))}`;
}

function stepOf(sentences: readonly Sentence[], i: number): PanelItem {
  const sentence = sentences[i];
  const { text, title, notes, gloss, html = '' } = sentence;
  if (!text) return { title, html };
  const near = (k: number) => {
    const other = sentences[k]?.text;
    return other ? `<p class="bd-reader-near" data-sentence="${k}">${texEscape(other)}</p>` : '';
  };
  const terms = Object.entries(notes ?? {});
  const list = terms.map(([term, what]) => `<dt>${texEscape(term)}</dt><dd>${texEscape(what)}</dd>`).join('');
  return {
    title: title ?? sentence.pin ?? '',
    html: [
      near(i - 1),
      `<p class="bd-quote bd-reader-current">${quotation(sentence)}</p>`,
      near(i + 1),
      list && `<dl class="bd-terms${terms.length > 3 ? ' bd-terms-2' : ''}">${list}</dl>`,
      gloss && `<p class="bd-aside">${texEscape(gloss)}</p>`,
      html,
    ].join(''),
  };
}

/** `root` is the panel's element beside the figure. */
export function reader(
  root: HTMLElement,
  sentences: readonly Sentence[],
  { opener, lang, onFocus }: ReaderOptions,
): Reader {
  let current = -1;
  const steps = sentences.map((_, i) => stepOf(sentences, i));
  const control = panel(root, opener, steps, (step) => {
    current = step;
    stopSpeaking();
    onFocus?.(sentences[step]);
  });
  root.addEventListener('click', ({ target }) => {
    const near = (target as Element).closest<HTMLElement>('[data-sentence]');
    if (near) control.go(Number(near.dataset.sentence));
  });
  if (lang) {
    const button = document.createElement('button');
    button.type = 'button';
    button.className = 'bd-btn';
    button.innerHTML = `${icon('speak')}<span>朗读</span>`;
    root.querySelector('.bd-panel-foot')!.prepend(button);
    speakButton(button, () => sentences[Math.max(0, current)].text ?? '', lang);
  }

  const open = (id: string) => {
    const found = sentences.findIndex((sentence) => sentence.id === id);
    control.open(Math.max(0, found));
  };
  return {
    panel: control,
    pins(parent, place = ({ at }) => at) {
      sentences.forEach((sentence, i) => {
        const at = sentence.at && place(sentence);
        if (!at || !sentence.pin) return;
        const options = { below: sentence.below, current: i === current };
        const spot = pin(parent, ...at, sentence.pin, options);
        if (current >= 0 && i !== current) spot.classList.add('bd-dim');
        spot.addEventListener('click', () => open(sentence.id));
      });
    },
    open,
    close: control.close,
    current: () => sentences[current],
  };
}
