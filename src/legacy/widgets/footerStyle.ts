import { colors } from '@/ui/theme/legacyTheme';

/** For what stands fixed below a page. The shadow falls on the page, not on the phone's lower edge. */
export const footerStyle = {
  backgroundColor: colors.bgUnshaded,
  boxShadow: '0px -4px 16px rgba(26, 26, 26, 0.1)',
} as const;
