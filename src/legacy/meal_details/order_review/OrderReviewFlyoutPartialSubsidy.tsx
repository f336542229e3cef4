import { StyleSheet, View } from 'react-native';

import { cents_to_dollars_display } from '@/core/values/money';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { BreakdownRowLineItem, CurrentOrder, DashedRule } from './reviewParts';
import type { OrderReviewState } from './useOrderReviewState';

/** The review of an order that the user pays completely or partly. */
export function OrderReviewFlyoutPartialSubsidy({ state }: { state: OrderReviewState }) {
  const totals = state.orderTotalBreakdown;
  const current = `Current ${state.mealDay} ${state.meal.mealType}`;
  return (
    <>
      <CurrentOrder lines={state.lines} title={`${current} order`}>
        <BreakdownRowLineItem cents={totals.itemSubtotalThisMealWithServiceFees} rowLabel="Item Subtotal" />
        <BreakdownRowLineItem cents={totals.taxesWithEstTransactionFees} rowLabel="Est. Taxes" />
        <BreakdownRowLineItem
          cents={totals.totalThisMealWithTransactionFee}
          rowLabel={`${current} Order Total`}
          textStyle={textStyles.heading}
        />
      </CurrentOrder>
      {totals.total !== undefined && <Breakdown state={state} />}
    </>
  );
}

function getSubTotalRuleTypeText(ruleType: string | undefined, mealDay: string): string {
  if (ruleType === 'daily') return mealDay;
  return ruleType === 'weekly' ? 'weekly' : '';
}

/** The totals for the day or week to which the subsidy rule applies. */
function Breakdown({ state }: { state: OrderReviewState }) {
  const { meal, mealDay, orderTotalBreakdown: totals, overLimit } = state;
  const period = getSubTotalRuleTypeText(totals.highestGoverningRuleType, mealDay);
  const owed = (
    <>
      {totals.highestGoverningRuleType} {meal.mealType} Total
      <Text style={styles.note}> (Employee&nbsp;Owed)</Text>
    </>
  );
  return (
    <View style={styles.breakdown}>
      <BreakdownRowLineItem
        cents={totals.subtotalOtherMeals}
        rowLabel={`Other ${period} ${meal.mealType} Orders Subtotal`}
      />
      <DashedRule />
      {!!totals.subsidy && (
        <>
          <BreakdownRowLineItem
            cents={totals.subtotalAllMeals}
            rowLabel={`All ${period} Meal Subtotal`}
            textStyle={textStyles.heading}
          />
          <BreakdownRowLineItem cents={totals.subsidy} isDeduction rowLabel="Company Paid" />
          <DashedRule />
        </>
      )}
      <BreakdownRowLineItem
        cents={totals.total}
        rowLabel={totals.subsidy ? owed : `${period || mealDay} ${meal.mealType} order Total`}
        textStyle={styles.total}
      />
      {overLimit > 0 && (
        <Text style={styles.overLimit}>{cents_to_dollars_display(overLimit)} over limit</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  breakdown: { paddingHorizontal: 12, rowGap: 10 },
  total: { ...textStyles.heading, ...textStyles.bold },
  note: textStyles.body,
  overLimit: { ...textStyles.heading, color: colors.error, textAlign: 'center' },
});
