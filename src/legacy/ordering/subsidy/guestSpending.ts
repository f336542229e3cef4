import type { PantrioOrderTotal } from '../../state/pantrio/pantrioRecords';

/**
 * The amount that counts against a guest's limit for one meal. If the company charges by the week, the total includes
 * other days. The meal's own price doesn't, but it ignores the subsidy. So the smaller amount counts.
 */
export const getGuestSpending = ({
  highestGoverningRuleType,
  total = 0,
  totalThisMealWithTransactionFee = total,
}: Partial<PantrioOrderTotal>): number =>
  highestGoverningRuleType === 'weekly' ? Math.min(total, totalThisMealWithTransactionFee) : total;
