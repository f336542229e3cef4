import { StyleSheet } from 'react-native';

import { colors, textStyles } from '../theme/theme';

/** A box with its label inside, above the text. */
export const fieldStyles = StyleSheet.create({
  box: {
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s200,
    borderRadius: 8,
    borderWidth: 1,
    height: 60,
    paddingHorizontal: 15,
    paddingVertical: 0,
    width: '100%',
  },
  boxWithLabel: { paddingTop: 16 },
  label: {
    ...textStyles.label,
    color: colors.secondary.s600,
    left: 16,
    pointerEvents: 'none',
    position: 'absolute',
    right: 16,
    top: 8,
  },
});
