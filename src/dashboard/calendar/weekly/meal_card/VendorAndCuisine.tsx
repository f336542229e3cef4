import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { StyleSheet, View } from 'react-native';

import { selectLoadingWeeklyVendorFavorites } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { setUserVendorFavoriteWeeklyView } from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import { optimizeCloudinaryHref } from '@/dashboard/state/dishImages';
import type { Vendor, WeeklyMeal } from '@/dashboard/state/records';
import { selectMetaTags } from '@/dashboard/state/tags/metaTagsSelectors';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { OvButton } from '@/ui/buttons/OvButton';
import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { mealCardStyles } from './mealCardStyles';

const PICTURE = { crop: 'scale', quality: 'auto:low', width: 250 };

/** The meal's restaurant and cuisine, and how many dishes it has. */
export function VendorAndCuisine({ meal }: { meal: WeeklyMeal }) {
  const { entreesCount, mealName, othersCount, targetCuisineTag, vendor } = meal;
  const cuisine = useV3Selector((state) =>
    targetCuisineTag ? selectMetaTags(state).cuisine[targetCuisineTag]?.name : undefined,
  );
  return (
    <View style={styles.row}>
      <View>
        <Image
          isOptimized
          priority="high"
          source={{ uri: optimizeCloudinaryHref(vendor.image, PICTURE) }}
          style={mealCardStyles.picture}
        />
        {vendor.name !== '' && <FavoriteButton meal={meal} vendor={vendor} />}
      </View>
      <View style={styles.facts}>
        <View style={styles.counts}>
          <Count count={entreesCount} kind="Entrees" />
          <Count count={othersCount} kind="Sides" />
        </View>
        <Text numberOfLines={1} style={textStyles.heading}>
          {mealName}
        </Text>
        <View style={styles.partner}>
          <Text numberOfLines={1} style={styles.partnerName}>
            {vendor.name}
          </Text>
          {cuisine ? (
            <View style={styles.cuisine}>
              <Text numberOfLines={1} style={styles.caption}>
                {cuisine}
              </Text>
            </View>
          ) : null}
        </View>
      </View>
    </View>
  );
}

const Count = ({ count, kind }: { count?: number; kind: string }) =>
  count ? (
    <Text style={styles.caption}>
      <Text style={styles.count}>{count}</Text> {kind}
    </Text>
  ) : null;

/**
 * While a tap is being saved, the heart already shows the new state. After that, it shows what the backend has stored.
 */
function useVendorFavoriteForWeeklyView({ id, vendorFavoriteId }: WeeklyMeal, vendorId: number) {
  const dispatch = useV3Dispatch();
  const selectIsSaving = (state: V3State) => selectLoadingWeeklyVendorFavorites(state)[id] === true;
  return {
    isFavoriteVendor: useV3Selector(selectIsSaving) !== Boolean(vendorFavoriteId),
    toggleFavorite: () =>
      dispatch((_, getState) => {
        if (selectIsSaving(getState())) return;
        void dispatch(setUserVendorFavoriteWeeklyView({ vendorFavoriteId, vendorId }));
      }),
  };
}

function FavoriteButton({ meal, vendor: { id, name } }: { meal: WeeklyMeal; vendor: Vendor }) {
  const { isFavoriteVendor, toggleFavorite } = useVendorFavoriteForWeeklyView(meal, id);
  return (
    <OvButton
      accessibilityLabel={isFavoriteVendor ? `Remove ${name} from favorites` : `Add ${name} to favorites`}
      hitSlop={20}
      onClick={toggleFavorite}
      style={styles.heart}
    >
      <HeartIcon
        color={isFavoriteVendor ? colors.primary.p500 : colors.secondary.s900}
        size={16}
        weight={isFavoriteVendor ? 'fill' : 'regular'}
      />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 10, flex: 1, flexDirection: 'row', paddingHorizontal: 10 },
  heart: {
    backgroundColor: colors.secondary.s0,
    borderRadius: 13,
    height: 26,
    left: 5,
    position: 'absolute',
    top: 5,
    width: 26,
    ...shadows.touch,
  },
  facts: { flex: 1, rowGap: 2 },
  counts: { columnGap: 10, flexDirection: 'row' },
  caption: { ...textStyles.caption, color: colors.secondary.s700 },
  count: { ...textStyles.bold, color: colors.secondary.s900 },
  partner: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  partnerName: { color: colors.secondary.s700, flexShrink: 1 },
  cuisine: {
    backgroundColor: colors.secondary.s100,
    borderRadius: 10,
    maxWidth: '50%',
    paddingHorizontal: 7,
    paddingVertical: 1,
  },
});
