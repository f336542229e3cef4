import { StyleSheet } from 'react-native';

import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

/** The round buttons across a card, which show a value and open a drawer to change it. */
export const fieldStyles = StyleSheet.create({
  button: {
    borderColor: colors.secondary.s300,
    borderRadius: 20,
    borderWidth: 1,
    boxShadow: 'none',
    minHeight: 40,
  },
  content: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    width: '100%',
  },
  value: { ...textStyles.label, fontSize: fontSizes.small },
  placeholder: { color: colors.secondary.s600 },
});
