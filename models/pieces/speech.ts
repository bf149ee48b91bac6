/** Words and sentences read aloud by a voice of the device, never by one from the network. */
import './speech.css';
import { textWidth } from '../runtime/figure';

/** An empty list of voices may fill later; after this many milliseconds nobody waits any longer. */
const VOICE_WAIT = 1500;

/** Natural voices, before a system's novelties. */
const VOICE_PREFER = /Microsoft|Samantha|Alex|Daniel|Karen|Moira|Tingting|Meijia|Sinji|Lili/;

const VOICES = new Map<string, SpeechSynthesisVoice | undefined>();
/** What is being spoken; holding it keeps the browser from forgetting to report its end. */
let SPEAKING: SpeechSynthesisUtterance | undefined;

const synthesis = () => window.speechSynthesis as SpeechSynthesis | undefined;
const tagOf = (lang: string) => lang.toLowerCase().replace('_', '-');

export type Voice = Pick<SpeechSynthesisVoice, 'lang' | 'name' | 'localService' | 'default'>;

/** The best voice for a language: the exact country first, then a natural voice, then the device's own choice. */
export function chooseVoice<V extends Voice>(voices: readonly V[], lang: string): V | undefined {
  const wanted = tagOf(lang);
  const cost = (voice: V) =>
    (tagOf(voice.lang) === wanted ? 0 : 4) +
    (VOICE_PREFER.test(voice.name) ? 0 : 2) +
    (voice.default ? 0 : 1);
  return voices
    .filter(
      ({ lang: own, localService }) => localService && tagOf(own).split('-')[0] === wanted.split('-')[0],
    )
    .sort((a, b) => cost(a) - cost(b))[0];
}

/** Calls back once, with nothing when the device has no voice for the language. */
export function voiceFor(lang: string, callback: (voice?: SpeechSynthesisVoice) => void): void {
  const speech = synthesis();
  if (!speech || VOICES.has(lang)) {
    callback(VOICES.get(lang));
    return;
  }
  const choose = () => {
    speech.removeEventListener('voiceschanged', choose);
    clearTimeout(waiting);
    if (!VOICES.has(lang)) VOICES.set(lang, chooseVoice(speech.getVoices(), lang));
    callback(VOICES.get(lang));
  };
  const filled = speech.getVoices().length > 0;
  const waiting = filled ? undefined : setTimeout(choose, VOICE_WAIT);
  if (filled) choose();
  else speech.addEventListener('voiceschanged', choose);
}

/** Resolves to whether the text was spoken to its end. A new text stops the last. */
export function speak(text: string, lang: string, { rate = 0.9 } = {}): Promise<boolean> {
  return new Promise((done) => {
    voiceFor(lang, (voice) => {
      if (!voice) return done(false);
      const utterance = new SpeechSynthesisUtterance(text);
      Object.assign(utterance, { voice, lang: voice.lang, rate });
      const end = (spoken: boolean) => () => {
        if (SPEAKING === utterance) SPEAKING = undefined;
        done(spoken);
      };
      utterance.onend = end(true);
      utterance.onerror = end(false);
      stopSpeaking();
      SPEAKING = utterance;
      synthesis()!.speak(utterance);
    });
  });
}

export function stopSpeaking(): void {
  if (SPEAKING) synthesis()!.cancel();
}

const LANGUAGES: Record<string, string> = { en: '英语', zh: '中文' };

export const speakHint = (lang: string) => `本机没有${LANGUAGES[lang.slice(0, 2)] ?? '这种语言的'}语音`;

/** Lets a button, or a group of the figure with a text in a frame, read aloud; without a voice it says so. */
export function speakButton<E extends HTMLElement | SVGElement>(
  el: E,
  text: string | (() => string),
  lang: string,
): E {
  el.classList.add('bd-speak');
  el.dataset.speak = lang;
  el.ariaPressed = 'false';
  voiceFor(lang, (voice) => {
    if (voice) return;
    el.ariaDisabled = 'true';
    if (el instanceof HTMLButtonElement) el.disabled = true;
    const label = el.querySelector('span, text') ?? el;
    label.textContent = speakHint(lang);
    label.classList.add('bd-speak-hint');
    const frame = el.querySelector('rect');
    if (!frame || !(label instanceof SVGTextElement)) return;
    const [x, width] = ['x', 'width'].map((name) => Number(frame.getAttribute(name)));
    const needed = textWidth(label, 32 * speakHint(lang).length) + 48;
    frame.setAttribute('x', String(x + (width - needed) / 2));
    frame.setAttribute('width', String(needed));
  });
  el.addEventListener('click', async () => {
    if (el.ariaDisabled === 'true') return;
    el.ariaPressed = 'true';
    await speak(typeof text === 'function' ? text() : text, lang);
    el.ariaPressed = 'false';
  });
  return el;
}
