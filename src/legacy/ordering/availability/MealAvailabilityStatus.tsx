import { StyleSheet, View } from 'react-native';

import {
  MEAL_AVAILABILITY_STATUS,
  MEAL_AVAILABILITY_STATUS_TEXT,
  MEAL_SERVICE_AVAILABILITY_STATUS,
} from '@/core/enums';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface MealAvailabilityStatusProps {
  mealAvailability: string | null | undefined;
  isMealInRatingState?: boolean;
  /** The minimum width. A longer text makes the badge wider. */
  width?: number;
}

/** The badge on a dish or meal that is running out. The caller positions it. */
export function MealAvailabilityStatus({
  mealAvailability,
  isMealInRatingState,
  width,
}: MealAvailabilityStatusProps) {
  if (!mealAvailability || mealAvailability === MEAL_AVAILABILITY_STATUS.available || isMealInRatingState)
    return null;
  return <MealAvailabilityBadge mealAvailability={mealAvailability} width={width} />;
}

// The texts are darker than the borders, to be legible at this size.
const GONE = { border: '#FF0000', text: colors.brand_base_dark };
const LIMITED = { border: colors.warning_100, text: '#9a6700' };

const STAMP_COLORS: Partial<Record<string, typeof GONE>> = {
  [MEAL_AVAILABILITY_STATUS.soldOut]: GONE,
  [MEAL_SERVICE_AVAILABILITY_STATUS.atLocationCapacity]: GONE,
  [MEAL_AVAILABILITY_STATUS.limited]: LIMITED,
  [MEAL_SERVICE_AVAILABILITY_STATUS.limited]: LIMITED,
};

function MealAvailabilityBadge({
  mealAvailability,
  width = 60,
}: {
  mealAvailability: string;
  width?: number;
}) {
  const { border, text } = STAMP_COLORS[mealAvailability] ?? {
    border: colors.light_slate,
    text: colors.dark_charcoal,
  };
  return (
    <View style={[styles.stamp, { borderColor: border, minWidth: width }]}>
      <Text style={[styles.text, { color: text }]}>{MEAL_AVAILABILITY_STATUS_TEXT[mealAvailability]}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  stamp: {
    alignSelf: 'flex-start',
    backgroundColor: colors.bgUnshaded,
    borderRadius: 6,
    borderWidth: 2,
    paddingHorizontal: 4,
    pointerEvents: 'none',
    transform: [{ rotate: '-4.51deg' }],
  },
  text: { ...textStyles.bold, fontSize: 11, lineHeight: 15, textAlign: 'center', textTransform: 'uppercase' },
});
