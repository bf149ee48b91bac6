import type { UniBook } from './types';

/**
 * What higher areas add to the pages of the catalogue. `main.ts` plugs it in; whatever is missing leaves
 * its place empty.
 */
export interface CatalogueHooks {
  /** The card with a book's conclusions. */
  conclusionBox: (book: UniBook) => string;
  /** The figure below a source text. */
  figure: (key: string) => string;
  methodCards: () => number;
  /** How large the lineage graph of a book is; nothing for a book without one. */
  graphSize: (book: string) => { nodes: number; edges: number } | null;
  /** Makes the lineage page show the book. */
  graphBook: (book: string) => void;
  /** Makes a lecture show its textbook passage: tier and fold, and the step as well when it is open already. */
  showPassage: (point: string, open: boolean) => void;
}

export const hooks: CatalogueHooks = {
  conclusionBox: () => '',
  figure: () => '',
  methodCards: () => 0,
  graphSize: () => null,
  graphBook: () => {},
  showPassage: () => {},
};

export const plugCatalogue = (given: Partial<CatalogueHooks>): void => void Object.assign(hooks, given);
