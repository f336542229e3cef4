import { type DimensionValue, StyleSheet, View } from 'react-native';

import { range } from '@/core/values/collections';
import { Header } from '@/dashboard/calendar/Header';
import { headerEdge } from '@/ui/surfaces/ScreenHeader';
import { SHAPE_COLOR, Sheen } from '@/ui/surfaces/Shimmer';
import { colors } from '@/ui/theme/theme';
import { NAVIGATION_HEIGHT } from './header/MealServiceNavigation';
import { pictureFrame } from './header/VendorImage';

const PILL_WIDTHS = [50, 100, 100, 100, 100];
const LINE_WIDTHS: DimensionValue[] = [78, '90%', '60%', '40%'];
const CARDS = 10;

/** The page's placeholder while it loads. Its back button already works. */
export function MealDetailsSkeletonLoader({ onBack, title }: { onBack: () => void; title?: string }) {
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <Header
          onBackButtonClick={onBack}
          rightIcon={
            <View style={styles.icons}>
              <View style={styles.icon} />
              <View style={styles.icon} />
            </View>
          }
          title={title}
        />
        <View style={styles.navigation} />
      </View>
      <View style={styles.picture} />
      <View accessibilityLabel="Loading the meal service" accessibilityRole="progressbar" accessible>
        <View style={styles.pills}>
          {PILL_WIDTHS.map((width, position) => (
            <View key={position} style={[styles.pill, { width }]} />
          ))}
        </View>
        {range(CARDS).map((position) => (
          <MealItemCardSkeleton key={position} />
        ))}
        <Sheen />
      </View>
    </View>
  );
}

function MealItemCardSkeleton() {
  return (
    <View style={styles.card}>
      <View style={styles.category} />
      <View style={styles.dish}>
        <View style={styles.lines}>
          {LINE_WIDTHS.map((width, position) => (
            <View key={position} style={[styles.line, { width }]} />
          ))}
        </View>
        <View style={styles.dishPicture} />
      </View>
    </View>
  );
}

const shape = { backgroundColor: SHAPE_COLOR, borderRadius: 30 };

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  header: { ...headerEdge, paddingBottom: 14, zIndex: 1 },
  icons: { columnGap: 19, flexDirection: 'row', paddingHorizontal: 10 },
  icon: { ...shape, height: 25, width: 25 },
  navigation: { ...shape, height: NAVIGATION_HEIGHT, marginHorizontal: 10 },
  picture: { ...pictureFrame, backgroundColor: colors.secondary.s200 },
  pills: { columnGap: 12, flexDirection: 'row', padding: 16 },
  pill: { ...shape, height: 35 },
  card: {
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s200,
    borderRadius: 8,
    borderWidth: 1,
    height: 142,
    marginBottom: 16,
    marginHorizontal: 16,
  },
  category: { ...shape, height: 14, marginHorizontal: 10, marginVertical: 7, width: 100 },
  dish: {
    alignItems: 'center',
    borderTopColor: colors.secondary.s200,
    borderTopWidth: 1,
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
  },
  lines: { rowGap: 14, width: '70%' },
  line: { ...shape, height: 8 },
  dishPicture: { ...shape, borderRadius: 8, height: 98, width: 78 },
});
