/** The icons of the frame: title and shape of each, in a 24 × 24 box. */
const ICONS = {
  play: ['播放', '<path d="M8 5.5a1 1 0 0 1 1.5-.9l10 6.5a1 1 0 0 1 0 1.8l-10 6.5a1 1 0 0 1-1.5-.9z"/>'],
  pause: ['暂停', '<path d="M6 5h4v14H6zM14 5h4v14h-4z"/>'],
  reset: ['重置', '<path d="M4.5 12a7.5 7.5 0 1 0 2.6-5.7M4.5 4v4.5H9"/>'],
  prev: ['上一步', '<path d="M15 5l-7 7 7 7"/>'],
  next: ['下一步', '<path d="M9 5l7 7-7 7"/>'],
  close: ['收起', '<path d="M6 6l12 12M18 6L6 18"/>'],
  explain: ['讲解', '<path d="M12 7v12M12 7c-2-2-5-2-8-2v12c3 0 6 0 8 2 2-2 5-2 8-2V5c-3 0-6 0-8 2z"/>'],
  correct: ['正确', '<path d="M5 13l4.5 4.5L19 7"/>'],
  wrong: ['错误', '<path d="M6 6l12 12M18 6L6 18"/>'],
  alert: ['越界', '<path d="M12 4l9 16H3zM12 10v4.5M12 17.3v.1"/>'],
  drag: [
    '拖动',
    '<path d="M12 3v18M3 12h18M9.5 5.5L12 3l2.5 2.5M9.5 18.5L12 21l2.5-2.5M5.5 9.5L3 12l2.5 2.5M18.5 9.5L21 12l-2.5 2.5"/>',
  ],
  speak: ['发音', '<path d="M4 10v4h3.5L12 18V6l-4.5 4zM15 9.5a4 4 0 0 1 0 5M17.5 7a8 8 0 0 1 0 10"/>'],
  fullscreen: ['全屏', '<path d="M4 9V4h5M15 4h5v5M20 15v5h-5M9 20H4v-5"/>'],
  'fullscreen-exit': ['退出全屏', '<path d="M9 4v5H4M20 9h-5V4M15 20v-5h5M4 15h5v5"/>'],
} satisfies Record<string, [string, string]>;

export type IconName = keyof typeof ICONS;

export function icon(name: IconName): string {
  const filled = name === 'play' || name === 'pause' ? ' bd-icon-filled' : '';
  return `<svg class="bd-icon${filled}" aria-hidden="true"><use href="#i-${name}"/></svg>`;
}

export function iconSheet(): string {
  const symbols = Object.entries(ICONS).map(
    ([name, [title, shape]]) =>
      `<symbol id="i-${name}" viewBox="0 0 24 24" aria-hidden="true"><title>${title}</title>${shape}</symbol>`,
  );
  return `<svg hidden>${symbols.join('')}</svg>`;
}
