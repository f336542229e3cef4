/** How both interfaces rank, compare and write the statistics. */

import { sortPure } from '@/core/values/comparators';
import type { CulinaryPartnerStats, LocationRestrictionStat } from './preferencesRecords';

const HIGH_SCORE = 70;
const PARTNERS_SHOWN = 10;

const scoreOf = (partner: CulinaryPartnerStats) => partner.avg_savorix_score ?? 0;
const ratingsOf = (partner: CulinaryPartnerStats) => partner.total_ratings ?? 0;

/** The backend sends the best first. */
export const getMostLikedCulinaryPartners = (partners: readonly CulinaryPartnerStats[]) =>
  partners.filter((partner) => scoreOf(partner) >= HIGH_SCORE).slice(0, PARTNERS_SHOWN);

/**
 * The lowest score first; of two equal ones, the one that rests on more ratings. A null score counts as 0, but a
 * partner that came without the field is in neither ranking.
 */
export const getLeastLikedCulinaryPartners = (partners: readonly CulinaryPartnerStats[]) =>
  sortPure(
    partners
      .filter((partner) => partner.avg_savorix_score !== undefined && scoreOf(partner) < HIGH_SCORE)
      .slice(-PARTNERS_SHOWN)
      .reverse(),
    (first, second) => scoreOf(first) - scoreOf(second) || ratingsOf(second) - ratingsOf(first),
  );

/** The same partner as the compared location rates it, if it knows the partner. */
export const getComparedPartner = (
  { id }: CulinaryPartnerStats,
  compared: readonly CulinaryPartnerStats[] | null | undefined,
) => compared?.find((partner) => partner.id === id);

/** The compared location's row for each of the rows. A tag that nobody has there counts 0. */
export const getCompareRestrictions = (
  rows: readonly LocationRestrictionStat[],
  compared: readonly LocationRestrictionStat[],
): LocationRestrictionStat[] =>
  rows.map((row) => compared.find(({ tag }) => tag === row.tag) ?? { ...row, tag_count: 0, tag_pct: 0 });

/** The backend sends averages with all their decimals. */
export const getScoreText = (score: number | null | undefined) =>
  score == null ? 'N/A' : String(Math.round(score * 10) / 10);

/** "(12.5%)", or nothing without a figure. `toFixed` alone would round some halves down, such as 1.45. */
export const getPercentageText = (percent: number | null | undefined) =>
  percent == null ? '' : `(${(Math.round(percent * 10) / 10).toFixed(1)}%)`;

export const getPortionText = (ounces: number | null | undefined) =>
  ounces == null ? 'N/A' : `${ounces} oz`;
