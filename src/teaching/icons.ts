import { icon } from '../shell/markup';

/** The signs before the doors of the teaching home: a plan, a paper, a graph, a board to answer on, what two subjects share. */
export const ICO_DESIGN = icon('<path d="M9 5H6v15h12V5h-3M9 3.5h6v3H9zM9 11.5h6M9 15.5h4"/>');
export const ICO_PAPER = icon(
  '<path d="M6 3.5h12v17H6zM12 8h3M12 12h3M12 16h3"/><path d="M9 8h.01M9 12h.01M9 16h.01" stroke-width="2.2"/>',
);
export const ICO_MODEL = icon('<path d="M5 4v15.5h15M8 16c1.5-11 8-11 9.5 0"/>');
export const ICO_QUIZ = icon('<path d="M4 4.5h16V16H4zM12 16v4M8.5 20h7M9 10.2l2.2 2.2 4-4.2"/>');
export const ICO_CROSS = icon('<circle cx="9" cy="12" r="5.5"/><circle cx="15" cy="12" r="5.5"/>');
