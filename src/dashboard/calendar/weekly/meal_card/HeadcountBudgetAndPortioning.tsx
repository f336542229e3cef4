import { UsersThreeIcon } from 'phosphor-react-native/src/icons/UsersThree';
import { StyleSheet, View } from 'react-native';

import type { WeeklyMeal } from '@/dashboard/state/records';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { getPortioningDetailsForAMeal } from './portioning';

/** What an administrator has booked for a buffet. The price arrives in dollars. */
export function HeadcountBudgetAndPortioning({ meal }: { meal: WeeklyMeal }) {
  const { headcount, portioning, pricePerPerson } = meal;
  const { entreesPercentage, sidesPercentage, totalPpOz } = getPortioningDetailsForAMeal(portioning);
  return (
    <>
      <View accessibilityLabel="Headcount" accessibilityRole="image" accessible>
        <UsersThreeIcon color={colors.secondary.s700} size={14} weight="bold" />
      </View>
      <Text style={[styles.text, styles.figure]}>{headcount}</Text>
      <View style={styles.divider} />
      {typeof pricePerPerson === 'number' && (
        <>
          <Text style={styles.text}>
            PP: <Text style={styles.figure}>${pricePerPerson}</Text>
          </Text>
          <View style={styles.divider} />
        </>
      )}
      <Text numberOfLines={2} style={[styles.text, styles.portioning]}>
        <Text style={styles.figure}>{totalPpOz}oz</Text>
        {` (Entree ${entreesPercentage}%, Sides ${sidesPercentage}%)`}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  text: { color: colors.secondary.s700, fontSize: isNormalScreen ? fontSizes.xsmall : fontSizes.xsmallMid },
  figure: { ...textStyles.strong, color: colors.secondary.s900 },
  divider: { backgroundColor: colors.secondary.s300, height: 14, width: 1 },
  portioning: { flexShrink: 1 },
});
