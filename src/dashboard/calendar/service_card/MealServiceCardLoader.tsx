import { StyleSheet, View } from 'react-native';

import { Shimmer } from '@/ui/surfaces/Shimmer';
import { colors } from '@/ui/theme/theme';
import { cardStyles } from './mealServiceCardStyles';

/** Placeholder of a meal service's card while the dishes load. */
export function MealServiceCardLoader() {
  return (
    <View
      accessibilityLabel="Loading the menus"
      accessibilityRole="progressbar"
      accessible
      style={cardStyles.card}
    >
      <View style={cardStyles.productType}>
        <Shimmer style={styles.switch} />
      </View>
      <MealServiceOverviewSkeleton />
      <View style={cardStyles.menuRow}>
        <View style={styles.categories}>
          <Shimmer style={styles.category} />
          <Shimmer style={styles.category} />
        </View>
        <Shimmer style={styles.button} />
      </View>
      <View style={styles.dishes}>
        <MenuItemCardSkeleton />
        <MenuItemCardSkeleton />
      </View>
    </View>
  );
}

function MealServiceOverviewSkeleton() {
  return (
    <View style={cardStyles.head}>
      <View style={cardStyles.headRow}>
        <View style={styles.facts}>
          <Shimmer style={styles.mealType} />
          <Shimmer style={styles.location} />
        </View>
        <Shimmer style={styles.orders} />
      </View>
    </View>
  );
}

function MenuItemCardSkeleton() {
  return (
    <View style={styles.dish}>
      <Shimmer style={styles.picture} />
      <View style={styles.dishFacts}>
        <Shimmer style={styles.kind} />
        <Shimmer style={styles.name} />
        <Shimmer style={styles.partner} />
        <View style={styles.marks}>
          <Shimmer style={styles.mark} />
          <Shimmer style={styles.mark} />
          <Shimmer style={styles.mark} />
        </View>
      </View>
      <View style={styles.bottom}>
        <Shimmer style={styles.price} />
        <Shimmer style={styles.order} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  switch: { borderRadius: 17, height: 34, marginVertical: 1, width: 120 },
  facts: { flex: 1, rowGap: 8 },
  mealType: { borderRadius: 4, height: 16, width: 150 },
  location: { borderRadius: 4, height: 12, width: 120 },
  orders: { borderRadius: 17, height: 34, width: 82 },
  categories: { columnGap: 10, flexDirection: 'row' },
  category: { borderRadius: 11, height: 22, width: 80 },
  button: { borderRadius: 11, height: 22, width: 100 },
  dishes: {
    columnGap: 10,
    flexDirection: 'row',
    overflow: 'hidden',
    paddingBottom: 12,
    paddingLeft: 10,
    paddingTop: 2,
  },
  dish: {
    borderColor: colors.secondary.s200,
    borderRadius: 8,
    borderWidth: 2,
    height: 316,
    overflow: 'hidden',
    width: 248,
  },
  picture: { height: 130 },
  dishFacts: { paddingHorizontal: 10, paddingTop: 18, rowGap: 8 },
  kind: { borderRadius: 4, height: 10, width: 80 },
  name: { borderRadius: 4, height: 16, width: 190 },
  partner: { borderRadius: 4, height: 10, width: 130 },
  marks: { columnGap: 4, flexDirection: 'row', marginTop: 8 },
  mark: { borderRadius: 10, height: 20, width: 20 },
  bottom: {
    alignItems: 'center',
    bottom: 7,
    flexDirection: 'row',
    justifyContent: 'space-between',
    left: 10,
    position: 'absolute',
    right: 8,
  },
  price: { borderRadius: 4, height: 16, width: 80 },
  order: { borderRadius: 16, height: 32, width: 88 },
});
