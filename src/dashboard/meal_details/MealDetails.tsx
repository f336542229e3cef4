import { StyleSheet, View } from 'react-native';

import { ItemDetails } from '@/dashboard/menu/item_details/ItemDetailsModal';
import { QuickRateModal } from '@/dashboard/ratings/quick_rate/QuickRateModal';
import { RatingsToast } from '@/dashboard/ratings/quick_rate/toast/RatingsToast';
import { colors } from '@/ui/theme/theme';
import { MealDetailsPageBody } from './MealDetailsPageBody';
import { MealDetailsSkeletonLoader } from './MealDetailsSkeletonLoader';
import { useMealDetailsPage } from './useMealDetailsPage';

/** One meal service on a page of its own. */
export function MealDetails() {
  const { isLoading, ...header } = useMealDetailsPage();
  return (
    <View style={styles.screen}>
      {isLoading ? (
        <MealDetailsSkeletonLoader onBack={header.onBack} title={header.backToPageLabel} />
      ) : (
        <MealDetailsPageBody {...header} />
      )}
      <RatingsToast />
      <QuickRateModal />
      <ItemDetails />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: colors.background.b50, flex: 1 },
});
