export function addScript(content: { src: string } | { text: string }, async = false): Promise<void> {
  const script = Object.assign(document.createElement('script'), content, { async });
  return new Promise((done, fail) => {
    script.onload = () => done();
    script.onerror = fail;
    document.head.append(script);
    if (script.text) done();
  });
}

/**
 * Brings a script that enters something. One that was cut off on its way loads as well, enters nothing, and stays as it
 * is in the browser's store: then it is asked for once more, past the store.
 */
export async function bringScript(src: string, hasEntered: () => boolean, async = false): Promise<void> {
  await addScript({ src }, async).catch(() => {});
  if (hasEntered()) return;
  const reply = await fetch(src, { cache: 'reload' });
  if (reply.ok) await addScript({ text: `${await reply.text()}\n//# sourceURL=${src}` });
  if (!hasEntered()) throw new Error(`${src} has not come.`);
}
