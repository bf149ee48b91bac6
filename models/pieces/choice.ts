/** A question with options that answers at once. */
import './choice.css';
import { icon } from '../runtime/icons';
import { tex } from '../runtime/text';

interface ChoiceQuestion {
  question: string;
  options: readonly string[];
  /** The index of the right option. */
  answer: number;
  /** Why it is right, and what helps after a wrong one. */
  right: string;
  wrong: string;
}

export function choice(
  container: HTMLElement,
  { question, options, answer, right, wrong }: ChoiceQuestion,
): { reset(): void } {
  const buttons = options.map(
    (option, i) =>
      `<button type="button" class="bd-btn bd-choice-option"><span class="bd-choice-key">${'ABCD'[i] ?? ''}</span><span>${tex(option)}</span></button>`,
  );
  container.innerHTML = `<p class="bd-choice-question">${tex(question)}</p><div class="bd-choice-options">${buttons.join('')}</div><p class="bd-choice-feedback" aria-live="polite" hidden></p>`;
  const all = [...container.querySelectorAll('button')];
  const feedback = container.querySelector<HTMLElement>('.bd-choice-feedback')!;

  const mark = (chosen: number) => {
    all.forEach((button, i) => {
      button.classList.toggle('bd-chosen-correct', i === chosen && i === answer);
      button.classList.toggle('bd-chosen-wrong', i === chosen && i !== answer);
    });
  };
  all.forEach((button, i) => {
    button.addEventListener('click', () => {
      mark(i);
      const correct = i === answer;
      feedback.className = `bd-choice-feedback ${correct ? 'bd-correct' : 'bd-wrong'}`;
      feedback.innerHTML = correct
        ? `${icon('correct')}回答正确：${tex(right)}`
        : `${icon('wrong')}再想想：${tex(wrong)}`;
      feedback.hidden = false;
    });
  });
  return {
    reset() {
      mark(-1);
      feedback.hidden = true;
    },
  };
}
