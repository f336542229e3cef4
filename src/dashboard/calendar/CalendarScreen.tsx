import { ScrollView, StyleSheet, View } from 'react-native';

import { selectIsCalendarDatePast, selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import { useCalendarContentState } from '@/dashboard/common/useCalendarState';
import { CpAndCuisineFilters } from '@/dashboard/menu/filters/CpAndCuisineFilters';
import { ItemDetails } from '@/dashboard/menu/item_details/ItemDetailsModal';
import { OrderFlyout } from '@/dashboard/menu/totals/OrderFlyout';
import { OrderToast } from '@/dashboard/menu/totals/OrderToast';
import { QuickRateModal } from '@/dashboard/ratings/quick_rate/QuickRateModal';
import { RatingsToast } from '@/dashboard/ratings/quick_rate/toast/RatingsToast';
import { useV3Selector } from '@/dashboard/state/v3State';
import { colors, shadows } from '@/ui/theme/theme';
import { CalendarContent } from './CalendarContent';
import { WeekdayAndDateSelectorWrapper } from './days/WeekdayAndDateSelectorWrapper';
import { Header } from './Header';
import { PageScrollContext, usePageScroll } from './pageScroll';
import { AdminPickupCodesModal } from './pickup_codes/AdminPickupCodesModal';
import { RoomUnderTotals, usePagePosition } from './RoomUnderTotals';
import { SampleMenu } from './sample_menus/SampleMenu';
import { ViewMenuByStatus } from './view_by/ViewMenuByStatus';

/** The first tab: the week's days and the meals of the selected one. */
export function CalendarScreen() {
  const { shouldShowNoDefaultScheduleConfigured } = useCalendarContentState();
  const { onScroll, pageScroll } = usePageScroll();
  const { page, screen, scrolled, tapped, ...watch } = usePagePosition();
  return (
    <View
      onStartShouldSetResponderCapture={watch.onStartShouldSetResponderCapture}
      ref={screen}
      style={styles.screen}
    >
      <ScrollView
        bounces={false}
        contentContainerStyle={styles.page}
        keyboardShouldPersistTaps="handled"
        onScroll={(event) => {
          watch.onScroll(event);
          onScroll();
        }}
        ref={page}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
      >
        <View style={styles.header}>
          <Header
            rightIcon={!shouldShowNoDefaultScheduleConfigured && <ViewMenuByStatus />}
            title="Meal Calendar"
          />
          {!shouldShowNoDefaultScheduleConfigured && <SampleMenu />}
          <WeekdayAndDateSelectorWrapper
            shouldShowNoDefaultScheduleConfigured={shouldShowNoDefaultScheduleConfigured}
          />
          <QuickFilterRow />
        </View>
        <PageScrollContext value={pageScroll}>
          <CalendarContent shouldShowNoDefaultScheduleConfigured={shouldShowNoDefaultScheduleConfigured} />
        </PageScrollContext>
        <RoomUnderTotals page={page} screen={screen} scrolled={scrolled} tapped={tapped} />
      </ScrollView>
      <AdminPickupCodesModal />
      <ItemDetails />
      <OrderToast />
      <OrderFlyout />
      <RatingsToast />
      <QuickRateModal />
    </View>
  );
}

/** A past day has nothing left to choose from. */
function QuickFilterRow() {
  const isShown = useV3Selector((state) => selectIsCalendarWeekly(state) || !selectIsCalendarDatePast(state));
  return isShown ? <CpAndCuisineFilters /> : null;
}

const styles = StyleSheet.create({
  screen: { backgroundColor: colors.background.b50, flex: 1 },
  page: { flexGrow: 1 },
  header: {
    backgroundColor: colors.background.b0,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    marginBottom: 10,
    paddingBottom: 8,
    ...shadows.rest,
  },
});
