import { LinearGradient } from 'expo-linear-gradient';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { setUserVendorFavorite } from '@/dashboard/data/meal_details/mealDetailsFeedback';
import type { MealOfDetails } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { selectMealDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { selectIsUserCompanyAdminForLocation } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { OvButton } from '@/ui/buttons/OvButton';
import { Image, prefetchImages } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { addOpacityToColor, colors, textStyles } from '@/ui/theme/theme';
import { PortioningAndHeadcountDetails } from './PortioningAndHeadcountDetails';
import { useVendorContainerState } from './useVendorContainerState';

const IMAGE_WIDTH = 1200;
/** Darkest behind the name, which must be readable on a bright picture. */
const SHADE = [
  addOpacityToColor(colors.secondary.s900, 0.75),
  addOpacityToColor(colors.secondary.s900, 0.3),
  addOpacityToColor(colors.secondary.s900, 0.1),
] as const;

const toggleFavorite =
  ({ productType, vendor: { id, vendorFavoriteId } }: MealOfDetails) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    if (selectMealDetails(getState()).isFavoriteLoading) return;
    void dispatch(setUserVendorFavorite({ productType, vendorFavoriteId, vendorId: id }));
  };

/** The culinary partners' pictures in turn. The location's administrators also see how a buffet is portioned. */
export function VendorImage({ locationId, meals }: { locationId: number; meals: MealOfDetails[] }) {
  const dispatch = useV3Dispatch();
  const { meal, nextMeal } = useVendorContainerState(meals);
  const isAdministrator = useV3Selector((state) => selectIsUserCompanyAdminForLocation(state, locationId));
  const nextImage = nextMeal?.vendor.image ?? '';
  useEffect(() => prefetchImages([nextImage], IMAGE_WIDTH), [nextImage]);
  if (!meal) return null;

  const { image, isFavorite, name } = meal.vendor;
  return (
    <View style={pictureFrame}>
      <Image
        plateStyle={styles.plate}
        priority="high"
        source={{ uri: image ?? '' }}
        style={styles.cover}
        width={IMAGE_WIDTH}
      />
      <LinearGradient colors={SHADE} style={styles.cover} />
      <View style={styles.partner}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {name !== '' && (
          <OvButton
            accessibilityLabel={`Favorite: ${name}`}
            accessibilityRole="checkbox"
            aria-checked={isFavorite}
            height={30}
            onClick={() => dispatch(toggleFavorite(meal))}
            style={styles.heart}
            width={30}
          >
            <HeartIcon
              color={isFavorite ? colors.primary.p500 : colors.secondary.s900}
              size={18}
              weight={isFavorite ? 'fill' : 'regular'}
            />
          </OvButton>
        )}
      </View>
      {isAdministrator && meal.productType === PRODUCT_TYPES.REFECTRA && (
        <PortioningAndHeadcountDetails meal={meal} />
      )}
    </View>
  );
}

/** The picture begins behind the header card's rounded corners. */
const HIDDEN = 20;

export const pictureFrame = {
  borderBottomLeftRadius: 30,
  borderBottomRightRadius: 30,
  height: HIDDEN + 152,
  marginTop: -HIDDEN,
  overflow: 'hidden',
  paddingTop: HIDDEN,
} as const;

const styles = StyleSheet.create({
  cover: { inset: 0, position: 'absolute' },
  plate: { height: 100, marginTop: HIDDEN * 2, width: 100 },
  partner: { alignItems: 'center', columnGap: 12, flexDirection: 'row', marginHorizontal: 20, marginTop: 12 },
  name: { ...textStyles.subtitle, color: colors.secondary.s0, flex: 1 },
  heart: { backgroundColor: colors.background.b0, borderRadius: 15 },
});
