import { deep_equals } from '@/core/values/collections';
import { isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import type { PantrioSubsidyRule } from '../../state/pantrio/pantrioRecords';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../../state/store';

/** Every row of a menu asks, so it answers anew only when one of the figures really changed. */
function useOrderModalSubsidyRule() {
  return useLegacySelector((state) => {
    const { orderTotalBreakdown, subsidyAmountRemaining, subsidyRule } = selectOrderModal(state);
    return { orderTotalBreakdown, subsidyAmountRemaining, subsidyRule };
  }, deep_equals);
}

interface OrderModalSubsidyState {
  isOrderTotalLoading: boolean;
  /** What the company still pays of this meal, after the edited lines. */
  subsidyAmountRemaining: number;
  /** The backend's figure for the same lines, which may be more than a full subsidy covers. */
  subsidyRemaining: number | undefined;
  subsidyRule: PantrioSubsidyRule | null;
  /** The buy-in that the edited lines use; absent before the first total. */
  totalUserBuyIn: number | undefined;
}

export function getOrderModalSubsidyState({
  orderTotalBreakdown: total,
  subsidyAmountRemaining,
  subsidyRule,
}: ReturnType<typeof useOrderModalSubsidyRule>): OrderModalSubsidyState {
  // A full subsidy follows the lines at once; of any other only the backend knows what is left.
  const remaining = isFullySubsidizedMeal(subsidyRule ?? {})
    ? subsidyAmountRemaining
    : (total.subsidyRemaining ?? subsidyRule?.subsidyAmount);
  return {
    isOrderTotalLoading: !!total.busy,
    subsidyAmountRemaining: Math.max(0, remaining ?? 0),
    subsidyRemaining: total.subsidyRemaining,
    subsidyRule,
    totalUserBuyIn: total.totalUserBuyIn,
  };
}

export const useOrderModalBreakdownWithoutTransactionFee = (): OrderModalSubsidyState =>
  getOrderModalSubsidyState(useOrderModalSubsidyRule());
