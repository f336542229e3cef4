import { colors } from '@/ui/theme/legacyTheme';

const BANDS = [
  { upTo: 20, color: colors.preference_will_not_like },
  { upTo: 40, color: colors.preference_might_not_like },
  { upTo: 60, color: colors.preference_unknown },
  { upTo: 80, color: colors.preference_might_like },
  { upTo: Infinity, color: colors.preference_will_like },
] as const;

/** The colour of a score from 0 to 100. */
export const getSavorixColor = (score?: number | null): string =>
  (score == null ? undefined : BANDS.find(({ upTo }) => score <= upTo)?.color) ?? colors.medium_slate;
