import { readText, write } from '../../base/storage';

const TAB = 'qj:qz:tab';

/** What is open and armed on the bank's page, for as long as the app runs. */
export const bank = {
  /** Read from the device when the page is first drawn. */
  QZ_LIBTAB: '' as '' | 'all' | 'star',
  /** A line of news under the buttons. */
  QZ_FLASH: '',
  /** The set whose next tap on "delete" deletes it. */
  QZ_DEL: '',
  /** The next tap on "clear" clears the bank. */
  QZ_CLR: false,
  /** Starred questions whose answer is shown: set id, "#" and index. */
  QZ_AOPEN: {} as Record<string, boolean>,
  /** All sets are being uploaded, one after another. */
  QZ_PUB_BUSY: false,
};

export function onStarTab(): boolean {
  bank.QZ_LIBTAB ||= readText(TAB) === 'star' ? 'star' : 'all';
  return bank.QZ_LIBTAB === 'star';
}

export function turnTo(tab: string): void {
  Object.assign(bank, {
    QZ_LIBTAB: tab === 'star' ? 'star' : 'all',
    QZ_DEL: '',
    QZ_CLR: false,
    QZ_AOPEN: {},
  });
  write(TAB, bank.QZ_LIBTAB);
}
