/** Scrolls just far enough to show what a tap has brought: at once where the system asks for less motion. */
export function reveal(element: Element | null | undefined, where: ScrollIntoViewOptions = {}): void {
  const calm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  element?.scrollIntoView({ block: 'nearest', behavior: calm ? 'auto' : 'smooth', ...where });
}
