/** What the catalogue must come to, book by book, in catalogue order. */
export interface BookPlan {
  points: number;
  hidden: number;
  tricks: number;
}

export const CATALOGUE: Record<string, BookPlan> = {
  ana: { points: 128, hidden: 84, tricks: 0 },
  alg: { points: 3, hidden: 0, tricks: 0 },
  wj: { points: 45, hidden: 45, tricks: 0 },
  ana2: { points: 132, hidden: 93, tricks: 51 },
  spc: { points: 25, hidden: 3, tricks: 0 },
  prob: { points: 11, hidden: 0, tricks: 0 },
  alg1: { points: 38, hidden: 0, tricks: 0 },
  alg2: { points: 47, hidden: 0, tricks: 0 },
  alg3: { points: 30, hidden: 0, tricks: 0 },
  geo: { points: 43, hidden: 0, tricks: 0 },
  plg: { points: 52, hidden: 0, tricks: 0 },
  czds: { points: 114, hidden: 0, tricks: 0 },
  czjh: { points: 87, hidden: 0, tricks: 0 },
};
