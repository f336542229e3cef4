import { StyleSheet } from 'react-native';

import { colors, fontFamilies, shadows, textStyles } from '@/ui/theme/theme';

export const formStyles = StyleSheet.create({
  card: { borderRadius: 20, padding: 16, ...shadows.rest },
  note: {
    ...textStyles.caption,
    color: colors.secondary.s600,
    fontFamily: fontFamilies.MetricRegularItalic,
    lineHeight: 17,
    marginTop: 12,
  },
});
