import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { byMealType, byStringCaseInsensitive } from '@/core/values/comparators';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type {
  CompanyOrderItem,
  CompanyOrderVendor,
  CompanyUserOrders,
} from '../state/pantrio/pantrioRecords';
import { formatTimeWithTimezone } from '../widgets/dateFormatters';
import { PickupCodePill } from '../widgets/meals/PickupCodePill';
import { MARGIN } from '../widgets/spacing';
import { BAND_COLOR } from '../widgets/table';

/** A day's dishes, by meal type and office. */
export function DayOrders({ dayOrders }: { dayOrders: CompanyUserOrders[string] }) {
  return Object.entries(dayOrders)
    .sort(([first], [second]) => byMealType(first, second))
    .map(([mealType, { locations }]) => (
      <View key={mealType} style={styles.meal}>
        <Text accessibilityRole="header" style={styles.mealType}>
          {mealType}
        </Text>
        {locations.map(({ locationName, vendors }) => (
          <Fragment key={locationName}>
            <Text style={styles.location}>{locationName}</Text>
            {vendors.map((vendor) => (
              <ItemCard key={vendor.cpName} vendor={vendor} />
            ))}
          </Fragment>
        ))}
      </View>
    ));
}

function ItemCard({ vendor }: { vendor: CompanyOrderVendor }) {
  return vendor.items.map((item, index) => (
    <View accessible key={index} style={styles.item}>
      <ItemRow label="CP Name" value={vendor.cpName} />
      <ItemRow label="Item Name" value={item.itemName} />
      <ItemRow label="Item Qty" value={item.quantity} />
      <PickupRow item={item} />
    </View>
  ));
}

function ItemRow({ label, value }: { label: string; value: number | string }) {
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}: </Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
}

/** The codes, or the time at which they will be there. */
function PickupRow({
  item: { pickupCodes, pickupCodesAvailableTimestamp: time, timezone },
}: {
  item: CompanyOrderItem;
}) {
  if (pickupCodes.length === 0) {
    return (
      <ItemRow
        label="Pickup Code"
        value={time ? formatTimeWithTimezone(time, timezone, 'M/D, h:mm a') : '-'}
      />
    );
  }
  return (
    <View style={styles.row}>
      <Text style={styles.label}>Pickup Code:</Text>
      <PickupCodePill code={[...pickupCodes].sort(byStringCaseInsensitive).join(', ')} />
    </View>
  );
}

const styles = StyleSheet.create({
  meal: { borderTopColor: colors.gray_tone, borderTopWidth: 1, padding: MARGIN, rowGap: 8 },
  mealType: { ...textStyles.heading, color: colors.dark_charcoal },
  location: { ...textStyles.captionLabel, color: colors.medium_slate },
  item: { backgroundColor: BAND_COLOR, borderRadius: 8, padding: 12, rowGap: 2 },
  row: { flexDirection: 'row' },
  label: { color: colors.medium_slate, lineHeight: 24, width: 92 },
  value: { ...textStyles.label, color: colors.dark_charcoal, flex: 1, lineHeight: 24 },
});
