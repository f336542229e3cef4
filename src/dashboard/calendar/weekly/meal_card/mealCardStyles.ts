import { StyleSheet } from 'react-native';

import { colors } from '@/ui/theme/theme';

export const MEAL_CARD_GAP = 12;

/** Shared by a meal's card and its placeholders. */
export const mealCardStyles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s200,
    borderRadius: 12,
    borderWidth: 1,
    marginBottom: MEAL_CARD_GAP,
    marginHorizontal: 12,
    overflow: 'hidden',
  },
  picture: { borderRadius: 5, height: 68, width: 76 },
});
