import { act } from './act';
import { paint } from './paint';

/** The plain page of an area that is still to come. */
export const placeholder = (section: string, title: string) => (): void =>
  paint(
    `p-${section}`,
    `<header class="hdr"><button type="button" class="back" aria-label="返回" onclick="${act('jvBack', '#/home')}">‹</button>
      <h1>${title}</h1></header>
    <div class="soon"><div class="sign" aria-hidden="true">◔</div><p>${title}还没有开放</p></div>`,
  );
