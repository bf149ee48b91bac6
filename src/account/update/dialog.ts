import { own } from '../../base/shape';
import { esc } from '../../base/text';
import { authToast } from '../../shell/toast';
import { type Modal, openModal } from '../modal';
import type { PackageState } from './plugins';

/** What the dialog does when the plug-in reports a state. */
interface Step {
  /** The text to show; null leaves the last one. */
  line: (state: PackageState, polled: boolean) => string | null;
  /** The button's new text; it can be pressed again. */
  button?: string;
  /** Nothing more to poll for. */
  ends?: boolean;
  /** The download may start again. */
  fails?: boolean;
  /** There is nothing left to postpone. */
  final?: boolean;
  /** What the button does from here on, in place of starting a download. */
  next?: () => PackageState | null;
}

/** One kind of package: its texts, its plug-in and its table of states. */
export interface UpdateKind {
  layer: 'webUpdate' | 'appUpdate';
  title: string;
  facts: string;
  notes?: string;
  pollMs: number;
  postpone: () => void;
  /** Without a plug-in: leads the user to the package and tells how to go on. */
  instead?: () => string;
  /** Throws when the plug-in refuses. */
  start: () => PackageState | null;
  status: () => PackageState | null;
  /** Shown until the first poll. */
  begun?: string;
  states: Record<string, Step>;
}

const open = new Set<UpdateKind['layer']>();
export const isOpen = (): boolean => open.size > 0;

export function showUpdate(kind: UpdateKind): void {
  if (open.has(kind.layer)) return;
  open.add(kind.layer);
  new UpdateDialog(kind);
}

class UpdateDialog {
  private readonly modal: Modal;
  private readonly button: HTMLButtonElement;
  private busy = false;
  private poll: ReturnType<typeof setInterval> | undefined;
  private next: Step['next'];

  constructor(private readonly kind: UpdateKind) {
    const notes = String(kind.notes ?? '').trim();
    this.modal = openModal(
      kind.layer,
      '更新',
      `<h2>${esc(kind.title)}</h2><p class="note">${esc(kind.facts)}</p>
      ${notes ? `<div class="letter remark" tabindex="0">${esc(notes)}</div>` : ''}
      <p class="letter state-line" data-part="line" role="status" hidden></p>
      <button type="button" class="btn" data-part="go">立即更新</button>
      <button type="button" class="btn ghost" data-part="later">稍后提醒</button>`,
    );
    this.button = this.modal.part('go') as HTMLButtonElement;
    this.button.addEventListener('click', () => this.press());
    this.modal.part('later').addEventListener('click', () => this.postpone());
  }

  private say(text: string): void {
    const line = this.modal.part('line');
    line.hidden = false;
    line.textContent = text;
  }

  private press(): void {
    if (this.next) {
      const answer = this.next();
      if (answer) this.take(answer);
      return;
    }
    if (this.busy) return;
    if (this.kind.instead) {
      this.say(this.kind.instead());
      return;
    }
    this.busy = true;
    this.button.disabled = true;
    let answer: PackageState | null;
    try {
      answer = this.kind.start();
    } catch (fault) {
      this.busy = false;
      this.button.disabled = false;
      this.say(`更新失败：${fault instanceof Error ? fault.message : fault}`);
      return;
    }
    if (answer && this.take(answer)) return;
    if (this.kind.begun) this.say(this.kind.begun);
    this.startPolling();
  }

  private startPolling(): void {
    clearInterval(this.poll);
    this.poll = setInterval(() => {
      const state = this.kind.status();
      if (state) this.take(state, true);
    }, this.kind.pollMs);
  }

  /** Follows the table; answers whether the exchange is over. */
  private take(state: PackageState, polled = false): boolean {
    const { states } = this.kind;
    const step = own(states, String(state.state));
    if (!step) return false;
    const text = step.line(state, polled);
    if (text !== null) this.say(text);
    if (step.button) {
      this.button.textContent = step.button;
      this.button.disabled = false;
    }
    if (step.next || step.fails) this.next = step.next;
    if (step.fails || step.final) this.busy = false;
    if (step.final) this.modal.part('later').hidden = true;
    if (step.ends) clearInterval(this.poll);
    return step.ends === true;
  }

  private postpone(): void {
    this.kind.postpone();
    authToast('这一版不再自动提醒；想更新时，点「我的」里的「检查更新」');
    clearInterval(this.poll);
    open.delete(this.kind.layer);
    this.modal.close();
  }
}
