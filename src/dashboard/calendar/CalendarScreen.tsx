import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { PageScrollContext, usePageScroll } from '@/dashboard/common/pageScroll';
import { useCalendarContentState } from '@/dashboard/common/useCalendarState';
import { ItemDetails } from '@/dashboard/menu/item_details/ItemDetailsModal';
import { OrderFlyout } from '@/dashboard/menu/totals/OrderFlyout';
import { OrderToast } from '@/dashboard/menu/totals/OrderToast';
import { selectTotalsBarHeight } from '@/dashboard/menu/totals/TotalOwedBar';
import { QuickRateModal } from '@/dashboard/ratings/quick_rate/QuickRateModal';
import { RatingsToast } from '@/dashboard/ratings/quick_rate/toast/RatingsToast';
import { headerEdge } from '@/ui/surfaces/ScreenHeader';
import { colors } from '@/ui/theme/theme';
import { CalendarContent } from './CalendarContent';
import { Header } from './Header';
import { AdminPickupCodesModal } from './pickup_codes/AdminPickupCodesModal';
import { SampleMenu } from './sample_menus/SampleMenu';
import { SpaceUnderTotals } from './SpaceUnderTotals';
import { HEADER_PADDING, QuickFilterRow, StickyBar } from './StickyBar';
import { ViewMenuByStatus } from './view_by/ViewMenuByStatus';
import { WeekdayAndDateSelectorWrapper } from './WeekdayAndDateSelectorWrapper';
import { PinnedDayProvider } from './weekly/pinnedDay';

/** The first tab: the week's days and the meals of the selected one. */
export function CalendarScreen() {
  const { shouldShowNoDefaultScheduleConfigured } = useCalendarContentState();
  const pageScroll = usePageScroll();
  const { noteTouch, page, screen, scrollProps } = pageScroll;
  const [headerHeight, setHeaderHeight] = useState(0);
  return (
    <View onStartShouldSetResponderCapture={noteTouch} ref={screen} style={styles.screen}>
      <PageScrollContext value={pageScroll}>
        <PinnedDayProvider>
          <ScrollView {...scrollProps} contentContainerStyle={styles.page} ref={page}>
            <View
              onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
              style={styles.header}
            >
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
            <CalendarContent shouldShowNoDefaultScheduleConfigured={shouldShowNoDefaultScheduleConfigured} />
            <SpaceUnderTotals selectBarHeight={selectTotalsBarHeight} />
          </ScrollView>
          <StickyBar headerHeight={headerHeight} />
        </PinnedDayProvider>
      </PageScrollContext>
      <AdminPickupCodesModal />
      <ItemDetails />
      <OrderToast />
      <OrderFlyout />
      <RatingsToast />
      <QuickRateModal />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: colors.background.b50, flex: 1 },
  page: { flexGrow: 1 },
  header: { ...headerEdge, marginBottom: 10, paddingBottom: HEADER_PADDING },
});
