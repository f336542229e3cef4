import { loadOrderTotalBreakdown } from '@/dashboard/data/meal_details/mealDetailsOrdering';
import { selectMealDetails, selectOrderTotal } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { getTotalsState } from '@/dashboard/menu/totals/orderTotals';
import { TotalsFlyout } from '@/dashboard/menu/totals/TotalsFlyout';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { OrderSummary } from './OrderSummary';
import { getAmountOwed, selectShowOrderFlyout } from './serviceTotals';

/** What the user owes for the service's day or week. */
export function OrderFlyout() {
  const dispatch = useV3Dispatch();
  const showOrderFlyout = useV3Selector(selectShowOrderFlyout);
  const mealType = useV3Selector((state) => selectMealDetails(state).mealsServiceDetails?.mealType);
  const totalsState = useV3Selector((state) => getTotalsState(selectMealDetails(state)));
  const { isWeekly, owed } = getAmountOwed(useV3Selector(selectOrderTotal));
  return (
    <TotalsFlyout
      dailyOwed={owed}
      hasDailySubsidy={!isWeekly}
      hasWeeklySubsidy={isWeekly}
      isMealDetails
      isShown={showOrderFlyout}
      mealType={mealType}
      reloadTotal={() => void dispatch(loadOrderTotalBreakdown())}
      totalsState={totalsState}
      weeklyOwed={owed}
    >
      <OrderSummary />
    </TotalsFlyout>
  );
}
