import type { SavorixScore } from '@/dashboard/state/records';

const MIN_SCORE = 75;
const MIN_RATINGS = 14;

/** A low score is shown only once enough people have rated. */
export const showSavorixScore = (
  savorix: Pick<SavorixScore, 'ratingsCount' | 'score'> | null | undefined,
  enabled: boolean,
): boolean =>
  enabled && savorix != null && ((savorix.score ?? 0) >= MIN_SCORE || savorix.ratingsCount >= MIN_RATINGS);
