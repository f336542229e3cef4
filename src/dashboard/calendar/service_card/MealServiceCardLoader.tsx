import { StyleSheet, View } from 'react-native';

import { selectIsCalendarDatePast } from '@/dashboard/common/calendarViewSelectors';
import { RATINGS_FOOTER_HEIGHT } from '@/dashboard/menu/rating/RatingsFooterContent';
import { useV3Selector } from '@/dashboard/state/v3State';
import { SHAPE_COLOR, Sheen } from '@/ui/surfaces/Shimmer';
import { colors } from '@/ui/theme/theme';
import { cardStyles } from './mealServiceCardStyles';

/** Placeholder of a meal service's card while the dishes load. */
export function MealServiceCardLoader() {
  const isPast = useV3Selector(selectIsCalendarDatePast);
  return (
    <View
      accessibilityLabel="Loading the menus"
      accessibilityRole="progressbar"
      accessible
      style={cardStyles.card}
    >
      <View style={cardStyles.productType}>
        <View style={[styles.shape, styles.switch]} />
      </View>
      <MealServiceOverviewSkeleton />
      <View style={cardStyles.menuRow}>
        <View style={styles.categories}>
          <View style={[styles.shape, styles.category]} />
          <View style={[styles.shape, styles.category]} />
        </View>
        <View style={[styles.shape, styles.button]} />
      </View>
      <View style={styles.dishes}>
        <MenuItemCardSkeleton />
        <MenuItemCardSkeleton />
      </View>
      {!isPast && (
        <View style={cardStyles.footer}>
          <View style={[styles.shape, styles.ratingsBar]} />
        </View>
      )}
      <Sheen style={styles.sheen} />
    </View>
  );
}

export function MealServiceOverviewSkeleton() {
  return (
    <View style={cardStyles.head}>
      <View style={cardStyles.headRow}>
        <View style={styles.facts}>
          <View style={[styles.shape, styles.mealType]} />
          <View style={[styles.shape, styles.location]} />
        </View>
        <View style={[styles.shape, styles.orders]} />
      </View>
    </View>
  );
}

function MenuItemCardSkeleton() {
  return (
    <View style={styles.dish}>
      <View style={[styles.shape, styles.picture]} />
      <View style={styles.dishFacts}>
        <View style={[styles.shape, styles.kind]} />
        <View style={[styles.shape, styles.name]} />
        <View style={[styles.shape, styles.partner]} />
        <View style={styles.marks}>
          <View style={[styles.shape, styles.mark]} />
          <View style={[styles.shape, styles.mark]} />
          <View style={[styles.shape, styles.mark]} />
        </View>
      </View>
      <View style={styles.bottom}>
        <View style={[styles.shape, styles.price]} />
        <View style={[styles.shape, styles.order]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  shape: { backgroundColor: SHAPE_COLOR },
  sheen: { borderRadius: cardStyles.card.borderRadius },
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
  ratingsBar: { borderRadius: RATINGS_FOOTER_HEIGHT / 2, height: RATINGS_FOOTER_HEIGHT },
  order: { borderRadius: 16, height: 32, width: 88 },
});
