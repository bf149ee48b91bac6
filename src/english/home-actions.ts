import { NO_SERVER, serverMode } from '../account/session';
import { redraw } from '../shell/redraw';
import { goTo } from '../shell/router';
import { qzToast } from '../shell/toast';
import { renderEnList } from './home-page';
import { enPubLoad, library } from './library';
import { listIsOnShow } from './on-show';
import { enter } from './progress';
import { curBand, curLen, EN_BANDS, isBand, isLength, storeBand, storeLen } from './settings';
import { nextStory } from './stories';
import { openIn } from './story-actions';
import type { Band, Length, Story } from './types';

/** What a tap on the English home page does. */

/** The home page of the app names the band, too. */
function show(): void {
  renderEnList();
  redraw('home');
}

export function setBand(band: Band): void {
  if (!isBand(band)) return;
  storeBand(band);
  enter(null);
  show();
}

/** Opens the word book of a band. */
export function openBand(band: Band): void {
  if (band !== curBand()) setBand(band);
  void goTo('#/words');
}

export function setLen(length: Length): void {
  if (!isLength(length)) return;
  storeLen(length);
  enter(null);
  show();
}

/** The list turns to the next length. */
export function pickNextFromList(): void {
  const next = nextStory();
  if (!next) return;
  storeLen(next.len);
  show();
}

export function enPubToggle(): void {
  if (!library.EN_PUB?.length) return;
  library.enPubOpen = !library.enPubOpen;
  renderEnList();
}

export function enOpenPub(id: string): void {
  const story = library.EN_PUB?.find((shared) => shared.id === id);
  if (!story) return;
  library.enPubOpen = false;
  if (story.band !== curBand()) {
    const name = EN_BANDS[story.band];
    qzToast(`这篇是${name}的，英语页也换到了${name}`);
  }
  openIn(story);
}

/** Opens a shared story that fits the band and the length, or at least the band. */
function openAny(): void {
  const stories = library.EN_PUB ?? [];
  if (!stories.length) {
    const why = serverMode() ? '英语公共库还没有短文，等有人分享后再来抽' : NO_SERVER;
    qzToast(library.EN_PUB_ERR || why);
    return;
  }
  // It may have taken a while: a learner who reads something else by now is left alone.
  if (!listIsOnShow()) return;
  const ofBand = stories.filter(({ band }) => band === curBand());
  const ofTier = ofBand.filter(({ len }) => len === curLen());
  const pool = [ofTier, ofBand, stories].find(({ length }) => length) as Story[];
  enOpenPub(pool[Math.floor(Math.random() * pool.length)]!.id);
}

export function enPubRandom(): void {
  if (library.EN_PUB?.length) openAny();
  else {
    if (library.EN_PUB_BUSY) qzToast('正在读取英语公共库…');
    void enPubLoad(!library.EN_PUB_BUSY, openAny);
  }
}
