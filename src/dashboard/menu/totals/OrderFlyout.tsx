import { loadOrderTotalBreakdown } from '@/dashboard/data/calendar/calendarOrdering';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { OrderSummary } from './OrderSummary';
import {
  selectCalendarOrderSummary,
  selectShowOrderFlyout,
  selectTotalsOwed,
  selectTotalsState,
} from './orderTotals';
import { TotalsFlyout } from './TotalsFlyout';

/** The calendar's totals. Mounted once by the screen, which isn't redrawn when the amounts change. */
export function OrderFlyout() {
  const dispatch = useV3Dispatch();
  const showOrderFlyout = useV3Selector(selectShowOrderFlyout);
  const totalsOwed = useV3Selector(selectTotalsOwed);
  const totalsState = useV3Selector(selectTotalsState);
  return (
    <TotalsFlyout
      {...totalsOwed}
      isShown={showOrderFlyout}
      reloadTotal={() => void dispatch(loadOrderTotalBreakdown())}
      totalsState={totalsState}
    >
      <Summary />
    </TotalsFlyout>
  );
}

/** Only reads the orders while it is open. */
const Summary = () => <OrderSummary {...useV3Selector(selectCalendarOrderSummary)} />;
