import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet, View } from 'react-native';

import { LMO_BOX_LABEL } from '@/core/enums';
import { formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import type { PickupCodeRow } from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface PickupCodeCardProps {
  /** In the list of one person's boxes, the card shows the time in place of the person's name. */
  isUserSelected: boolean;
  meal: PickupCodeRow;
}

export const PICKUP_CODE_CARD_HEIGHT = 80;

const getTime = ({ mealTime, timezone }: PickupCodeRow) =>
  formatDateWithTimezone({ date: mealTime, format: TIME_FORMATS.hhmmA, timezoneValue: timezone });

export function PickupCodeCard({ isUserSelected, meal }: PickupCodeCardProps) {
  return (
    <View accessible style={styles.card} testID="pickup-code-card">
      <View style={styles.column}>
        <Text numberOfLines={1} style={styles.title}>
          {isUserSelected ? getTime(meal) : meal.userName || LMO_BOX_LABEL}
        </Text>
        <Text numberOfLines={1} style={styles.detail}>
          {isUserSelected ? meal.vendor.name : meal.userEmail}
        </Text>
        <View style={styles.line}>
          <MapPinIcon color={colors.secondary.s600} size={12} weight="bold" />
          <Text ellipsizeMode="middle" numberOfLines={1} style={[styles.detail, styles.rest]}>
            {meal.locationName}
          </Text>
        </View>
      </View>
      <View style={styles.column}>
        <View style={styles.line}>
          <View style={styles.pill}>
            <Text style={styles.code}>{meal.pickupCode}</Text>
          </View>
          <Text numberOfLines={1} style={styles.dish}>
            {meal.menuItem}
          </Text>
        </View>
        {!isUserSelected && (
          <Text numberOfLines={1} style={styles.detail}>
            {meal.vendor.name}
          </Text>
        )}
        <Text numberOfLines={1} style={styles.eater}>
          {meal.eaterName}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 12,
    columnGap: 8,
    flexDirection: 'row',
    height: PICKUP_CODE_CARD_HEIGHT,
    padding: 12,
  },
  column: { flex: 1, justifyContent: 'space-between' },
  line: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  rest: { flex: 1 },
  title: { ...textStyles.strong, lineHeight: 20 },
  detail: { ...textStyles.caption, color: colors.secondary.s600, lineHeight: 16 },
  // Small, because a dish's name gets only half of the card.
  dish: { ...textStyles.captionLabel, flex: 1 },
  pill: { backgroundColor: colors.secondary.s900, borderRadius: 10, paddingHorizontal: 6 },
  code: { ...textStyles.captionStrong, color: colors.secondary.s0, lineHeight: 20 },
  eater: { ...textStyles.captionStrong, lineHeight: 16 },
});
