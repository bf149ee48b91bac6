/** An option of a question. Texts are markup, calls are made by `act`. */
export interface Option {
  /** Its letter, such as "A. ". */
  lead?: string;
  text: string;
  call: string;
  picked: boolean;
  /** Whether it is the right one; left out while the answer may not be known. */
  right?: boolean | undefined;
}

/** Whoever hears the page hears the question first, which has the id `stem`. */
export const optionList = (stem: string, options: readonly Option[], look = ''): string =>
  `<div class="opts ${look}" role="group" aria-labelledby="${stem}">${options.map(row).join('')}</div>`;

function row({ lead, text, call, picked, right }: Option): string {
  const look = right ? 'right' : !picked ? '' : right === false ? 'wrong' : 'picked';
  return `<button type="button" class="opt ${look}" aria-pressed="${picked}" onclick="${call}"
    >${lead ? `<b>${lead}</b>` : ''}<span>${text}</span></button>`;
}

export const remark = (good: boolean, text: string): string =>
  `<p class="remark ${good ? 'good' : 'bad'}">${text}</p>`;

/** The dots of a page that is worked through in steps; those beyond `max` are locked. */
export function stepBar(
  names: readonly string[],
  step: number,
  call: (step: number) => string,
  max = names.length,
): string {
  const dot = (name: string, i: number) => {
    const state = i === step ? 'class="on" aria-current="step"' : i < step ? 'class="done"' : '';
    return `<button type="button" ${state} ${i > max ? 'disabled' : ''} onclick="${call(i)}">${name}</button>`;
  };
  return `<nav class="steps" aria-label="步骤">${names.map(dot).join('')}</nav>`;
}
