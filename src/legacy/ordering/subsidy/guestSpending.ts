import type { PantrioOrderTotal } from '../../state/pantrio/pantrioRecords';

/**
 * What counts against a guest's limit for one meal. Where the company charges by the week, the total holds the other days
 * too. The meal's own price doesn't, but it ignores the subsidy, so the smaller of the two counts.
 */
export const getGuestSpending = ({
  highestGoverningRuleType,
  total = 0,
  totalThisMealWithTransactionFee = total,
}: Partial<PantrioOrderTotal>): number =>
  highestGoverningRuleType === 'weekly' ? Math.min(total, totalThisMealWithTransactionFee) : total;
