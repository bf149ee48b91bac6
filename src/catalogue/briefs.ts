import { BRIEFS } from '../../generated/briefs';

/** What a point is about, in one line. Junior sections may bring a line of their own. */
export const briefOf = ({ id, brief = BRIEFS[id] ?? '' }: { id: string; brief?: string }): string => brief;
