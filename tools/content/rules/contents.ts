import { sectionPoint } from '../areas/contents';
import { CATALOGUE, SENIOR_CHAPTERS } from '../plan';
import type { Rule } from './rule';

export const juniorContentsCounts: Rule = (library, report) => {
  for (const [id, volumes] of Object.entries(library.contents)) {
    const plan = CATALOGUE[id]?.contents;
    const chapters = volumes.flatMap(({ ch }) => ch);
    const rows = chapters.flatMap(({ secs }) => secs ?? []);
    const found = [chapters.length, rows.length, rows.filter(([number]) => number).length].join(', ');
    const planned = plan && [plan.chapters, plan.rows, plan.numbered].join(', ');
    if (planned && found !== planned) {
      report.wrong(
        volumes,
        `the contents have ${found} chapters, rows and numbered rows, must have ${planned}`,
      );
    }
  }
};

export const seniorContentsCounts: Rule = ({ rj2 }, report) => {
  const sections = rj2.flatMap(({ secs }) => secs);
  const others = rj2.flatMap(({ ext }) => ext);
  const found = [rj2.length, sections.length, others.length, sections.filter(({ cov }) => cov).length].join(
    ', ',
  );
  if (rj2.length && found !== '5, 19, 24, 15') {
    report.wrong(
      rj2,
      `the contents have ${found} chapters, sections, other pieces and covered sections, must have 5, 19, 24, 15`,
    );
  }
};

/** A numbered row opens the point of its section, except in the chapters that senior high has taken over. */
export const contentsRowsHavePoints: Rule = (library, report) => {
  for (const [id, volumes] of Object.entries(library.contents)) {
    const book = library.book(id)!;
    for (const chapter of volumes.flatMap(({ ch }) => ch)) {
      if (SENIOR_CHAPTERS.includes(chapter.t)) continue;
      for (const [number] of chapter.secs ?? []) {
        if (number && !sectionPoint(book, number)) report.wrong(volumes, `section ${number} has no point`);
      }
    }
  }
};
