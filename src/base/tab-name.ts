import { once } from './once';
import { readTab, writeTab } from './tab-memory';

/** A tab stays the same one when it is reloaded, or when the phone drops its page. */
export const tabName = once(() => {
  const name = readTab('jv_tab') ?? String(Math.random());
  writeTab('jv_tab', name);
  return name;
});
