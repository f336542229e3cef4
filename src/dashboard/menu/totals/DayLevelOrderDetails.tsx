import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { sortPure } from '@/core/values/comparators';
import type { OrderTotalDay, OrderTotalItem, OrderTotalMealType } from '@/dashboard/state/records';
import { sortByCaseInsensitiveString, sortByMealType } from '@/dashboard/state/rules/comparators';
import { centsToDollarsDisplay } from '@/ui/money';
import { DashedSeparator } from '@/ui/surfaces/Separator';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { OrderedItem } from './OrderedItem';

/** The dishes ordered on a day, by meal and office. */
export function DayLevelOrderDetails({ mealTypes }: { mealTypes: OrderTotalDay['meal_types'] }) {
  const sorted = sortPure(
    Object.entries(mealTypes).map(([mealType, orders]) => ({ mealType, orders })),
    sortByMealType,
  );
  return sorted.map(({ mealType, orders }, index) => (
    <Fragment key={mealType}>
      {index > 0 && <DashedSeparator />}
      <MealTypeOrderDetails mealType={mealType} orders={orders} />
      <MealTypeItems items={orders.items} />
    </Fragment>
  ));
}

interface MealTypeOrderDetailsProps {
  mealType: string;
  orders: OrderTotalMealType;
}

function MealTypeOrderDetails({ mealType, orders: { num_items, subtotal } }: MealTypeOrderDetailsProps) {
  return (
    <View accessible style={styles.mealType}>
      <Text style={styles.name}>{mealType}</Text>
      <Text style={styles.count}>
        {num_items} {num_items > 1 ? 'Items' : 'Item'}
      </Text>
      <Text style={styles.cost}>{subtotal ? centsToDollarsDisplay(subtotal) : 'Full Subsidy'}</Text>
    </View>
  );
}

function MealTypeItems({ items }: { items: OrderTotalItem[] }) {
  const locations = sortPure(
    [...new Set(items.map((item) => item.location_name))],
    sortByCaseInsensitiveString,
  );
  return locations.map((location) => (
    <View key={location} style={styles.location}>
      <View style={styles.place}>
        <MapPinIcon color={colors.secondary.s600} size={16} />
        <Text style={styles.placeName}>{location}</Text>
      </View>
      {items
        .filter((item) => item.location_name === location)
        .map(({ id, image, name, quantity }, index) => (
          // The same dish can stand on two menus of a meal.
          <OrderedItem image={image} itemName={name} key={`${id} ${index}`} numItems={quantity} />
        ))}
    </View>
  ));
}

const styles = StyleSheet.create({
  mealType: {
    backgroundColor: colors.background.b100,
    borderRadius: 8,
    flexDirection: 'row',
    marginHorizontal: 8,
    marginTop: 12,
    paddingHorizontal: 12,
    paddingVertical: 10,
  },
  name: { ...textStyles.strong, flex: 1 },
  count: { color: colors.secondary.s700, flex: 1, textAlign: 'center' },
  cost: { ...textStyles.strong, flex: 1, textAlign: 'right' },
  location: { paddingHorizontal: 20, paddingTop: 12, rowGap: 12 },
  place: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  placeName: { color: colors.secondary.s600, flex: 1, fontSize: fontSizes.small },
});
