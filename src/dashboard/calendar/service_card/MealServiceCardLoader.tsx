import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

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

const rectangle = (x: number, y: number, width: number, height: number, radius = 0) => {
  const corner = (toX: number, toY: number) => `a${radius} ${radius} 0 0 1 ${toX * radius} ${toY * radius}`;
  const [across, down] = [width - 2 * radius, height - 2 * radius];
  return `M${x + radius} ${y}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}z`;
};

const DISH_SHAPES = {
  picture: rectangle(0, 0, 244, 130),
  kind: rectangle(10, 148, 80, 10, 4),
  name: rectangle(10, 166, 190, 16, 4),
  partner: rectangle(10, 190, 130, 10, 4),
  marks: rectangle(10, 216, 20, 20, 10) + rectangle(34, 216, 20, 20, 10) + rectangle(58, 216, 20, 20, 10),
  price: rectangle(10, 281, 80, 16, 4),
  order: rectangle(148, 273, 88, 32, 16),
};

/** A single drawing, because a view for each shape takes much longer to render. */
const MenuItemCardSkeleton = () => (
  <View style={styles.dish}>
    <Svg height={312} width={244}>
      <Path d={Object.values(DISH_SHAPES).join('')} fill={SHAPE_COLOR} />
    </Svg>
  </View>
);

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
  ratingsBar: { borderRadius: RATINGS_FOOTER_HEIGHT / 2, height: RATINGS_FOOTER_HEIGHT },
});
