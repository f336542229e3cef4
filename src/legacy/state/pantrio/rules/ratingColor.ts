import { colors } from '@/ui/theme/legacyTheme';

const BANDS = [
  { from: 80, color: colors.preference_will_like },
  { from: 60, color: colors.preference_might_like },
  { from: 40, color: colors.preference_unknown },
  { from: 20, color: colors.preference_might_not_like },
  { from: 0, color: colors.preference_will_not_like },
];

/** The colour of a score from 0 to 100. A missing or negative score has none. */
export function ratingColor(score: number | null | undefined): string | undefined {
  return typeof score === 'number' ? BANDS.find(({ from }) => score >= from)?.color : undefined;
}
