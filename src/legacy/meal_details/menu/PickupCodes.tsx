import { useNavigation } from '@react-navigation/native';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { MAX_DISPLAY_PICKUP_LABELS } from '@/core/enums';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { PantrioMeal, PantrioOrderLine } from '../../state/pantrio/pantrioRecords';
import { byPickupCode, getAllPickupCodes } from '../../state/pantrio/rules/orderLines';
import { PickupCodePill } from '../../widgets/meals/PickupCodePill';
import { MARGIN } from '../../widgets/spacing';

/** The codes on the boxes of the saved order. Changes affect them only once they are saved. */
export function PickupCodes({ meal, order }: { meal: PantrioMeal; order: PantrioOrderLine[] }) {
  const navigation = useNavigation();
  const codes = getAllPickupCodes(order).sort(byPickupCode);
  if (codes.length === 0) return null;
  return (
    <Card style={styles.card}>
      <Text accessibilityRole="header" style={textStyles.heading}>
        Your pickup codes for this meal:
      </Text>
      <View style={styles.codes}>
        {codes.slice(0, MAX_DISPLAY_PICKUP_LABELS).map(({ eaterNumber, letterPrefix }, index) => (
          <PickupCodePill code={`${letterPrefix} ${eaterNumber}`} key={index} />
        ))}
      </View>
      <TouchableOpacity
        accessibilityRole="link"
        onPress={() => navigation.navigate('PickupCodeDetails', { menuItems: meal.items, order })}
        style={styles.link}
      >
        <Text style={styles.linkText}>
          {codes.length > MAX_DISPLAY_PICKUP_LABELS ? 'See all codes' : 'See more detail'}
        </Text>
        <CaretRightIcon color={colors.brand_base_dark} size={12} weight="bold" />
      </TouchableOpacity>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingBottom: 4, paddingHorizontal: 8, paddingTop: MARGIN },
  codes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, justifyContent: 'center', marginTop: 12 },
  link: { alignItems: 'center', columnGap: 4, flexDirection: 'row', height: 44, paddingHorizontal: MARGIN },
  linkText: { ...textStyles.strong, color: colors.brand_base_dark },
});
