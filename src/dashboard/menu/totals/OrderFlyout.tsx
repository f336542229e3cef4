import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { PAGE_NAME } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { loadOrderTotalBreakdown } from '@/dashboard/data/calendar/calendarOrdering';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { shadows } from '@/ui/theme/theme';
import { OrderSummary } from './OrderSummary';
import { OrderSummaryPanel } from './OrderSummaryPanel';
import { OrderSummaryFailure, OrderSummaryLoading } from './OrderSummaryStates';
import {
  selectCalendarOrderSummary,
  selectShowOrderFlyout,
  selectTotalsOwed,
  selectTotalsState,
} from './orderTotals';
import { TotalOwedWrapper } from './TotalOwedBar';

/**
 * The calendar's bar with the amount owed; a tap opens the summary of the orders. Mounted once by the screen, which
 * isn't redrawn when the amounts change.
 */
export function OrderFlyout() {
  const [isExpanded, setIsExpanded] = useState(false);
  const showOrderFlyout = useV3Selector(selectShowOrderFlyout);
  const totalsOwed = useV3Selector(selectTotalsOwed);
  const totalsState = useV3Selector(selectTotalsState);
  const dispatch = useV3Dispatch();
  const track = useTrackAnalytics();
  const expand = () => {
    void track(V3_TRACKING_EVENTS.generalNav.orderFlyoutClick, { page: PAGE_NAME.calendar });
    if (totalsState === 'unknown') void dispatch(loadOrderTotalBreakdown({ isFailureShownByCaller: true }));
    setIsExpanded(true);
  };
  return (
    <>
      {showOrderFlyout && (
        <Pressable
          accessibilityHint="Shows the summary of your orders"
          accessibilityRole="button"
          onPress={expand}
          style={styles.bar}
        >
          <TotalOwedWrapper {...totalsOwed} isExpanded={false} totalsState={totalsState} />
        </Pressable>
      )}
      <OrderSummaryPanel
        footer={<TotalOwedWrapper {...totalsOwed} isExpanded totalsState={totalsState} />}
        isExpanded={showOrderFlyout && isExpanded}
        onClose={() => setIsExpanded(false)}
      >
        {totalsState === 'current' && <Summary />}
        {totalsState === 'loading' && <OrderSummaryLoading />}
        {totalsState === 'unknown' && <OrderSummaryFailure />}
      </OrderSummaryPanel>
    </>
  );
}

/** Only reads the orders while it is open. */
const Summary = () => <OrderSummary {...useV3Selector(selectCalendarOrderSummary)} />;

const styles = StyleSheet.create({
  bar: {
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    bottom: 0,
    left: 0,
    position: 'absolute',
    right: 0,
    zIndex: 1,
    ...shadows.float,
  },
});
