import { StyleSheet, View } from 'react-native';

import { getPortioningDetailsForAMeal } from '@/dashboard/calendar/weekly/meal_card/portioning';
import type { MealOfDetails } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** How many people a buffet serves, and with how much. It lies on the partner's picture. */
export function PortioningAndHeadcountDetails({ meal }: { meal: MealOfDetails }) {
  const { numPeople, portioning, pricePerPerson } = meal;
  const { entreesPercentage, sidesPercentage, totalPpOz } = getPortioningDetailsForAMeal(portioning);
  return (
    <View accessible style={styles.box}>
      <Text style={styles.line}>
        <Text style={styles.figure}>Serves {numPeople}</Text>
        {pricePerPerson ? ` ($${pricePerPerson} Person)` : ''}
      </Text>
      <Text style={styles.line}>
        <Text style={styles.figure}>{totalPpOz}oz PP</Text> (Entree: {entreesPercentage}%, Sides:{' '}
        {sidesPercentage}%)
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    backgroundColor: colors.background.b0,
    borderBottomRightRadius: 12,
    borderTopRightRadius: 12,
    bottom: 34,
    left: 0,
    paddingHorizontal: 10,
    paddingVertical: 4,
    position: 'absolute',
  },
  line: { ...textStyles.caption, lineHeight: 15 },
  figure: textStyles.captionStrong,
});
