import { colors } from '@/ui/theme/legacyTheme';

/** For a fixed bar at the bottom of a page. The shadow is above the bar. */
export const footerStyle = {
  backgroundColor: colors.bgUnshaded,
  boxShadow: '0px -4px 16px rgba(26, 26, 26, 0.1)',
} as const;
