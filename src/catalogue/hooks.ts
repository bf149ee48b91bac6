import type { UniBook } from './types';

/**
 * What higher areas add to the pages of the catalogue. `connect.ts` plugs it in; whatever is missing leaves
 * its place empty.
 */
interface CatalogueHooks {
  /** The card with a book's conclusions. */
  conclusionBox: (book: UniBook) => string;
  /** The figure below a source text. */
  figure: (key: string) => string;
  /** Below a textbook passage: the ways to what explains it. The point is missing on pages that show a whole book. */
  passageChips: (paragraphs: readonly string[], point?: string) => string;
  /** How large the lineage graph of a book is; nothing for a book without one. */
  graphSize: (book: string) => { nodes: number; edges: number } | null;
}

export const hooks: CatalogueHooks = {
  conclusionBox: () => '',
  figure: () => '',
  passageChips: () => '',
  graphSize: () => null,
};

export const plugCatalogue = (given: Partial<CatalogueHooks>): void => void Object.assign(hooks, given);
