import { StyleSheet, View } from 'react-native';

import { ItemDetails } from '@/dashboard/menu/item_details/ItemDetailsModal';
import { QuickRateModal } from '@/dashboard/ratings/quick_rate/QuickRateModal';
import { RatingsToast } from '@/dashboard/ratings/quick_rate/toast/RatingsToast';
import { Loading } from '@/ui/surfaces/Loading';
import { colors } from '@/ui/theme/theme';
import { MealDetailsPageBody } from './MealDetailsPageBody';
import { useMealDetailsRouter } from './useMealDetailsRouter';
import { useMealServiceLoad } from './useMealServiceLoad';

/** One meal service on a page of its own. */
export function MealDetails() {
  const { query, redirectToCalendar } = useMealDetailsRouter();
  const isLoaded = useMealServiceLoad(query, redirectToCalendar);
  return (
    <View style={styles.screen}>
      {isLoaded ? <MealDetailsPageBody /> : <Loading />}
      <RatingsToast />
      <QuickRateModal />
      <ItemDetails />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: colors.background.b50, flex: 1 },
});
