import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { Pressable, StyleSheet, View } from 'react-native';

import { getDishPage } from '@/dashboard/common/dishPage';
import { RATINGS_ITEM_LIST_SCREEN_OPTIONS } from '@/dashboard/data/feedback/ratingsConstants';
import { getBackgroundColorForBannersRating } from '@/dashboard/ratings/productTypeColors';
import type { MenuItem, ProductType } from '@/dashboard/state/records';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { ShrinkingText } from '@/ui/ShrinkingText';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { growTouchArea } from '@/ui/touchArea';
import { likeAllItems, openItemList } from './footerActions';
import { YesNoButtons } from './YesNoButtons';

interface RatingsFooterContentProps {
  filteredItems: MenuItem[];
  hasFilteredItemsAlreadyBeenRated: boolean;
  isMealDetails: boolean;
  productType: ProductType;
  userIsNoRestrictions: boolean;
  userPreferencesToggle: boolean;
}

export const RATINGS_FOOTER_HEIGHT = 40;
const { DISLIKED_OPTIONS, VIEW_OPTIONS } = RATINGS_ITEM_LIST_SCREEN_OPTIONS;

/** The footer's bar. Only a list that is narrowed to the user's diet can be liked as a whole. */
export function RatingsFooterContent({
  filteredItems,
  hasFilteredItemsAlreadyBeenRated: isRated,
  isMealDetails,
  productType,
  userIsNoRestrictions,
  userPreferencesToggle,
}: RatingsFooterContentProps) {
  const dispatch = useV3Dispatch();
  const page = getDishPage(isMealDetails);
  const bar = [styles.bar, { backgroundColor: getBackgroundColorForBannersRating(productType) }];

  if (!isRated && userPreferencesToggle && !userIsNoRestrictions) {
    const count = filteredItems.length;
    return (
      <View style={bar}>
        <ShrinkingText style={styles.text}>
          {count === 1 ? 'Liked your menu option?' : `Like your ${count} menu choices?`}
        </ShrinkingText>
        <YesNoButtons
          handleNoClick={() => dispatch(openItemList(page, filteredItems, DISLIKED_OPTIONS))}
          handleYesClick={() => dispatch(likeAllItems(page, filteredItems, productType))}
        />
      </View>
    );
  }
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={growTouchArea(undefined, RATINGS_FOOTER_HEIGHT)}
      onPress={() => dispatch(openItemList(page, filteredItems, VIEW_OPTIONS))}
      style={({ pressed }) => [bar, pressed && styles.pressed]}
    >
      <ShrinkingText style={[styles.text, isRated && textStyles.strong]}>
        {isRated
          ? 'You rated this menu. View or edit your ratings'
          : 'Like your menu choices? Tell us how we did!'}
      </ShrinkingText>
      <View style={styles.arrow}>
        <CaretRightIcon color={colors.primary.p500} size={12} weight="bold" />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    borderRadius: RATINGS_FOOTER_HEIGHT / 2,
    flexDirection: 'row',
    gap: 6,
    height: RATINGS_FOOTER_HEIGHT,
    paddingLeft: isNormalScreen ? 14 : 12,
    paddingRight: 7,
  },
  pressed: { opacity: 0.6 },
  text: { ...textStyles.label, flex: 1, fontSize: isNormalScreen ? fontSizes.small : fontSizes.xsmall },
  arrow: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 13,
    height: 26,
    justifyContent: 'center',
    width: 26,
  },
});
