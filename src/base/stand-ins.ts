/**
 * What the oldest browsers that the app runs in lack of the language and the document. Where a browser has it, nothing
 * happens. `tools/browsers` holds the code against their abilities and knows the names below. What Apple's phones and
 * tablets do otherwise stands at the end.
 */

/** Gives an object the members that it lacks. */
function lend(target: object, members: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(members))
    if (!(name in target)) Object.defineProperty(target, name, { value, configurable: true, writable: true });
}

function at<T>(this: ArrayLike<T>, index: number): T | undefined {
  return this[index < 0 ? this.length + index : index];
}

function replaceAll(this: string, found: string | RegExp, by: string): string {
  const all =
    typeof found === 'string' ? new RegExp(found.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'g') : found;
  return this.replace(all, by);
}

function replaceChildren(this: Element, ...nodes: (Node | string)[]): void {
  this.textContent = '';
  this.append(...nodes);
}

const clone = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(clone);
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, clone(part)]));
};

const ariaMember = (name: string): PropertyDescriptor & ThisType<Element> => ({
  configurable: true,
  get() {
    return this.getAttribute(`aria-${name.toLowerCase()}`);
  },
  set(value: string) {
    this.setAttribute(`aria-${name.toLowerCase()}`, value);
  },
});

lend(Array.prototype, { at });
lend(String.prototype, { replaceAll });
lend(Object, {
  hasOwn: (object: object, key: string) => Reflect.getOwnPropertyDescriptor(object, key) !== undefined,
});
// Enough for plain data.
lend(globalThis, { structuredClone: clone });
lend(Element.prototype, { replaceChildren });
for (const name of ['Label', 'Pressed', 'Checked', 'Disabled'])
  if (!(`aria${name}` in Element.prototype))
    Object.defineProperty(Element.prototype, `aria${name}`, ariaMember(name));
// An iPhone shows what is being pressed only where a page listens for touches.
document.addEventListener('touchstart', () => {}, { passive: true });
// An iPad leaves full screen as soon as a finger pulls a point down.
if (CSS.supports('-webkit-touch-callout', 'none'))
  Object.defineProperty(document, 'fullscreenEnabled', { value: false });
