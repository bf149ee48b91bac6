import { once } from './once';
import { quietly } from './quietly';

/** A tab stays the same one when it is reloaded, or when the phone drops its page. */
export const tabName = once(() => {
  const name = quietly(() => sessionStorage.getItem('jv_tab')) ?? String(Math.random());
  quietly(() => sessionStorage.setItem('jv_tab', name));
  return name;
});
