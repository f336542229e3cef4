import { SCORE_BANDS } from '../charts/scoreBands';

/** The colour of a Savorix score's band. A negative or missing score has none. */
export function ratingColor(score: number | null | undefined): string | undefined {
  return score == null ? undefined : SCORE_BANDS[Math.min(Math.floor(score / 20), SCORE_BANDS.length - 1)];
}
