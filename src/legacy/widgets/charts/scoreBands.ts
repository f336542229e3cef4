import { colors } from '@/ui/theme/legacyTheme';

/** The older interface's colours of a Savorix score, from worst to best. Each covers 20 points. */
export const SCORE_BANDS = [
  colors.preference_will_not_like,
  colors.preference_might_not_like,
  colors.preference_unknown,
  colors.preference_might_like,
  colors.preference_will_like,
];
