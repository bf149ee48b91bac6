import { onReconnect } from '../account/offline';
import { jvApi } from '../account/server';
import { onLogin, serverMode } from '../account/session';
import { quietly } from '../base/quietly';
import { asList, asMap, sharedText } from '../base/shape';
import { enAiBold, enAiPlain } from './foreign-text';
import { refreshList } from './on-show';
import { EN_AI_BAND_LEVEL, isBand, isLength } from './settings';
import { storyParts } from './story-parts';
import type { Story } from './types';

/** The stories that learners have shared, for as long as the app runs. */
export const library = {
  /** Null: not loaded. After a failed load it is empty. */
  EN_PUB: null as Story[] | null,
  /** It has changed on the server, and is fetched anew when its list is shown next. */
  stale: false,
  EN_PUB_BUSY: false,
  /** What the learner reads when the last load has failed. */
  EN_PUB_ERR: '',
  /** Its list is unfolded on the English home page. */
  enPubOpen: false,
};

/** Callbacks that wait for the end of a load. */
const waiting: (() => void)[] = [];

function finish(): void {
  for (const goOn of waiting.splice(0)) quietly(goOn);
}

export async function enPubLoad(force = false, cb?: () => void): Promise<void> {
  if (cb) waiting.push(cb);
  if (!force && library.EN_PUB) {
    finish();
    return;
  }
  if (library.EN_PUB_BUSY) return;
  if (!serverMode()) {
    Object.assign(library, { EN_PUB: [], EN_PUB_ERR: '' });
    finish();
    return;
  }
  Object.assign(library, { EN_PUB: null, EN_PUB_BUSY: true, EN_PUB_ERR: '', stale: false });
  refreshList();
  const loaded = await fetchStories().catch(() => ({
    EN_PUB: [],
    EN_PUB_ERR: '网络不太好，公共库没加载出来',
  }));
  Object.assign(library, { EN_PUB_BUSY: false }, loaded);
  refreshList();
  finish();
}

onReconnect(() => {
  if (library.EN_PUB_ERR) void enPubLoad(true);
});

// Nobody was signed in when the network came back.
onLogin(() => {
  if (library.EN_PUB_ERR) library.stale = true;
});

async function fetchStories(): Promise<Pick<typeof library, 'EN_PUB' | 'EN_PUB_ERR'>> {
  const response = await jvApi('/api/enbank');
  const { ok, msg, items } = asMap(await response.json());
  if (ok !== true || !Array.isArray(items))
    return { EN_PUB: [], EN_PUB_ERR: String(msg || '公共库加载失败') };
  // One story that can't be read must not take the others with it.
  const stories = items.flatMap((item) => quietly(() => enPubNormalize(item)) ?? []);
  return { EN_PUB: stories, EN_PUB_ERR: '' };
}

/** A story as the server sent it, made fit for the pages; null when it is none. */
function enPubNormalize(item: unknown): Story | null {
  const sent = asMap(item);
  const parts = storyParts(sent);
  if (!parts) return null;
  const marked = parts.words.map(({ w }) => w);
  return {
    // Half of an emoji has no place in an address.
    id: String(sent.id).replace(/\p{Surrogate}/gu, '\uFFFD'),
    ai: true,
    pub: true,
    band: isBand(sent.band) ? sent.band : 'gen',
    len: isLength(sent.len) ? sent.len : 'mid',
    title: sharedText(sent.title) || '公共短文',
    scene: sharedText(sent.scene) || '公共短文',
    level: sharedText(sent.level) || (isBand(sent.band) ? EN_AI_BAND_LEVEL[sent.band] : ''),
    paras: asList(sent.paras)
      .map((para) => enAiPlain(para, 1200))
      .filter(Boolean)
      .map((para) => enAiBold(para, marked)),
    ...parts,
    at: sent.at ?? sent.publishedAt ?? 0,
  };
}
