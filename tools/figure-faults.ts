import type { Page } from 'playwright-core';
import { NOTICED } from './notice';

/** What is wrong with the read-outs of the gallery: unknown tags, words that spill out of their cells, and broken numbers. */
export const readOutFaults = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    /** The blank half of a closing mark may hang over the end of a line; some browsers count it as spilt. */
    const hangs = /[」』）》】”’、，。；：！？\s]/;
    const spills = (cell: Element): boolean => {
      const edge = cell.getBoundingClientRect().right + 1;
      const letter = document.createRange();
      const words = document.createTreeWalker(cell, NodeFilter.SHOW_TEXT);
      for (let node = words.nextNode(); node; node = words.nextNode())
        for (const [at, sign] of [...node.nodeValue!].entries()) {
          if (hangs.test(sign)) continue;
          letter.setStart(node, at);
          letter.setEnd(node, at + 1);
          if (letter.getBoundingClientRect().right > edge) return true;
        }
      return false;
    };
    /** A number that goes on in the next line is read as two. */
    const breaks = (cell: Element): boolean => {
      const digit = document.createRange();
      const words = document.createTreeWalker(cell, NodeFilter.SHOW_TEXT);
      for (let node = words.nextNode(); node; node = words.nextNode())
        for (const { 0: number, index } of node.nodeValue!.matchAll(/[\d.]{2,}/g)) {
          digit.setStart(node, index);
          digit.setEnd(node, index + number.length);
          if (new Set([...digit.getClientRects()].map(({ top }) => Math.round(top))).size > 1) return true;
        }
      return false;
    };
    const faults: string[] = [];
    for (const article of document.querySelectorAll('article')) {
      const { key, stop } = article.dataset;
      const report = (what: string) => faults.push(`${key} ${stop}: ${what}`);
      const known = 'div, span, b, br, sub, sup, .katex *';
      for (const part of article.querySelectorAll('.readout2 *, .note *'))
        if (!part.matches(known)) report(`unknown tag in the read-out: ${part.outerHTML}`);
      const room = article.querySelector('.note')!.getBoundingClientRect();
      for (const part of article.querySelectorAll('.ro2, .note .katex-base'))
        if (part.getBoundingClientRect().right > room.right + 1) report(`too wide: ${part.textContent}`);
      for (const cell of article.querySelectorAll('.k, .v'))
        if (cell.scrollWidth > cell.clientWidth && spills(cell))
          report(`spills out of its cell: ${cell.textContent}`);
      for (const cell of article.querySelectorAll('.v'))
        if (breaks(cell)) report(`a number breaks: ${cell.textContent}`);
    }
    return faults;
  });

/**
 * What is wrong with the drawings in some boxes, named by their data: parts outside the frame, words too
 * small for a phone, and words that touch each other or, where they have no ground of their own, a line.
 */
export const drawingFaults = (page: Page, boxes: string): Promise<string[]> =>
  page.evaluate(
    ([selector, noticed]) => {
      const faults: string[] = [];
      for (const box of document.querySelectorAll<HTMLElement>(selector)) {
        const report = (what: string) => faults.push(`${Object.values(box.dataset).join(' ')}: ${what}`);
        if (/NaN|undefined|Infinity|\[object/.test(box.innerHTML)) report('a value that is none');
        const svg = box.querySelector<SVGSVGElement>('svg:not(.katex svg)');
        if (!svg) continue;
        const { width, height } = svg.viewBox.baseVal;
        for (const shape of svg.querySelectorAll<SVGGraphicsElement>(':scope > *')) {
          const { x, y, width: w, height: h } = shape.getBBox();
          if (Math.min(x, y, width - x - w, height - y - h) <= -noticed)
            report(`outside the frame: ${shape.textContent || shape.outerHTML}`);
        }

        const words = [...svg.querySelectorAll('text')].map((text) => {
          const [size, base] = [Number(text.getAttribute('font-size')), Number(text.getAttribute('y'))];
          const { x, width: w } = text.getBBox();
          if (size < 11) report(`too small to read: ${text.textContent}`);
          const [top, bottom] = [base - 0.76 * size, base + 0.1 * size];
          const disc = text.previousElementSibling;
          const offDisc = (at: 'cx' | 'cy', middle: number) =>
            Math.abs(Number(disc?.getAttribute(at)) - middle);
          const onDisc = disc?.matches('circle') && offDisc('cy', base) < 5 && offDisc('cx', x + w / 2) < 1;
          const bare = !onDisc && !text.closest('[stroke]');
          return { text: text.textContent, left: x, right: x + w, top, bottom, bare };
        });
        for (const [i, a] of words.entries())
          for (const b of words.slice(i + 1))
            if (a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom)
              report(`“${a.text}” touches “${b.text}”`);

        for (const stroke of svg.querySelectorAll<SVGGeometryElement>('[stroke]:not(text, g)')) {
          const reach = Number(stroke.getAttribute('stroke-width')) / 2;
          const points = Array.from({ length: stroke.getTotalLength() / 3 + 1 }, (_, at) =>
            stroke.getPointAtLength(3 * at),
          );
          for (const { text, left, right, top, bottom, bare } of words)
            if (
              bare &&
              points.some(
                ({ x, y }) =>
                  x + reach >= left + noticed &&
                  x - reach <= right - noticed &&
                  y + reach > top &&
                  y - reach < bottom,
              )
            )
              report(`a line runs through “${text}”`);
        }
      }
      return faults;
    },
    [boxes, NOTICED] as const,
  );
