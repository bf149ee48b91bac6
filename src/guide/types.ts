/** A short tour over the live pages. */
export interface GuideModule {
  id: string;
  /** A higher one plays again for those who have seen it; 1 if nothing is said. */
  ver?: number;
  title: string;
  /** One line for the console. */
  desc: string;
  /** A function is asked each time the tour starts: its steps follow the state of the app. */
  steps: readonly GuideStep[] | (() => readonly GuideStep[] | Promise<readonly GuideStep[]>);
  /** Closes what a step has opened: before the next one, and when the tour ends. */
  tidy?: () => void;
  /** Gives back what the tour has borrowed, however it ends: also at the next start, when the page was closed over it. */
  giveBack?: () => void;
}

export interface GuideStep {
  /** Its page; the home page if nothing is said. */
  hash?: string;
  /** The stage that its page belongs to. */
  stage?: string;
  /** Done on the page before the step is shown. */
  act?: () => void;
  /** What the spotlight falls on: the first element that fits. */
  sel?: string;
  title: string;
  /** Plain text with **bold** runs and line breaks. */
  text: string;
  /** The page stays usable. */
  free?: boolean;
  /** In place of a next button: the pages that end the step, and the tour that goes on there. */
  await?: readonly { re: RegExp; mod: string }[];
}

/** Each step's title with its number before it. */
export const numSteps = (steps: readonly GuideStep[]): GuideStep[] =>
  steps.map((step, i) => ({ ...step, title: `${NUMS[i] ?? ''} ${step.title}` }));

const NUMS = [...'①②③④⑤⑥⑦⑧⑨⑩⑪⑫⑬⑭⑮⑯⑰⑱⑲⑳㉑㉒㉓㉔㉕㉖㉗㉘㉙㉚㉛㉜'];
