import { deep_equals } from '@/core/values/collections';
import { isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import type { PantrioSubsidyRule } from '../../state/pantrio/pantrioRecords';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../../state/store';

/** Every row of a menu uses this, so it returns the same object until a figure changes. */
function useOrderModalSubsidyRule() {
  return useLegacySelector((state) => {
    const { orderTotalBreakdown, subsidyAmountRemaining, subsidyRule } = selectOrderModal(state);
    return { orderTotalBreakdown, subsidyAmountRemaining, subsidyRule };
  }, deep_equals);
}

interface OrderModalSubsidyState {
  isOrderTotalLoading: boolean;
  /** What is left of the company's subsidy after the edited order. */
  subsidyAmountRemaining: number;
  /** The backend's figure for the same order. It can be more than a full subsidy covers. */
  subsidyRemaining: number | undefined;
  subsidyRule: PantrioSubsidyRule | null;
  /** The part of the buy-in that the edited order uses. Undefined before the first total has loaded. */
  totalUserBuyIn: number | undefined;
}

export function getOrderModalSubsidyState({
  orderTotalBreakdown: total,
  subsidyAmountRemaining,
  subsidyRule,
}: ReturnType<typeof useOrderModalSubsidyRule>): OrderModalSubsidyState {
  // A full subsidy can be calculated here. For all others, only the backend knows what is left.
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
