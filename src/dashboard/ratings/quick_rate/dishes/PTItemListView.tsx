import { StyleSheet, View } from 'react-native';

import { RATINGS_ITEM_LIST_SCREEN_TEXT } from '@/dashboard/data/feedback/ratingsConstants';
import { selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { useQuickRateMealRatingProductType } from '../../quickRateSelectors';
import { selectMenus } from '../navigationSelectors';
import { MenuItemsRating } from './MenuItemsRating';

/**
 * The dishes of all menus as one list. After the list of menus it leaves out the ordered ones, which were rated there.
 */
export function PTItemListView() {
  const itemListScreen = useV3Selector((state) => selectQuickRateModalState(state).itemListScreen);
  const listsAll = useQuickRateMealRatingProductType() === PRODUCT_TYPES.REFECTRA || itemListScreen !== null;
  const dishes = useV3Selector(selectMenus).flatMap(({ items, vendorName }) =>
    items.filter(({ orderCount }) => listsAll || !orderCount).map((item) => ({ item, vendorName })),
  );
  const { SUB_TITLE, TITLE } = RATINGS_ITEM_LIST_SCREEN_TEXT[itemListScreen ?? 'default'];
  return (
    <MenuItemsRating dishes={dishes}>
      <View style={styles.heading}>
        {TITLE && (
          <Text
            accessibilityRole="header"
            style={[styles.title, itemListScreen ? textStyles.title : textStyles.subtitle]}
          >
            {TITLE}
          </Text>
        )}
        <Text style={styles.subtitle}>{SUB_TITLE}</Text>
      </View>
    </MenuItemsRating>
  );
}

const styles = StyleSheet.create({
  heading: { alignItems: 'center', gap: 6, paddingBottom: 16, paddingHorizontal: 12, paddingTop: 8 },
  title: { maxWidth: 240, textAlign: 'center' },
  subtitle: { ...textStyles.paragraph, color: colors.secondary.s700, maxWidth: 310, textAlign: 'center' },
});
