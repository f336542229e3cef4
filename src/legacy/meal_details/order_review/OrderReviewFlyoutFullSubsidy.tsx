import { StyleSheet, View } from 'react-native';

import { cents_to_dollars_display } from '@/core/values/money';
import { getPluralText } from '@/core/values/texts';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { CurrentOrder, DashedRule } from './reviewParts';
import type { OrderReviewState } from './useOrderReviewState';

const PERIOD_TEXTS: Partial<Record<string, string>> = { daily: 'Today', weekly: 'This Week' };

const items = (count: number) => getPluralText(count, 'Items', 'Item');

/**
 * The review of an order that the company pays. It shows the number of dishes, and no amounts except for the buy-in.
 */
export function OrderReviewFlyoutFullSubsidy({ state }: { state: OrderReviewState }) {
  const { selectedItemCount: count } = state;
  const { highestGoverningRuleType = '', numOtherItems, totalUserBuyIn } = state.orderTotalBreakdown;
  const meal = `${state.mealDay} ${state.meal.mealType}`;
  const period = PERIOD_TEXTS[highestGoverningRuleType];
  return (
    <>
      <CurrentOrder
        lines={state.lines.map((line) => ({ ...line, amount: undefined }))}
        title={`Current ${meal} Items`}
      >
        <Text style={textStyles.strong}>{`${count} Total ${meal} ${items(count)}`}</Text>
      </CurrentOrder>
      {typeof numOtherItems === 'number' && (
        <View style={styles.period}>
          <Text>
            <Text style={textStyles.bold}>{numOtherItems}</Text> Other {items(numOtherItems)} Ordered {period}
          </Text>
          <DashedRule />
          <View accessible style={styles.row}>
            <Text style={styles.sum}>
              {numOtherItems + count} Total {items(numOtherItems + count)} Ordered {period}
            </Text>
            {!!totalUserBuyIn && (
              <Text style={textStyles.heading}>{cents_to_dollars_display(totalUserBuyIn)}</Text>
            )}
          </View>
          <DashedRule />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  period: { paddingHorizontal: 12, rowGap: 10 },
  row: { columnGap: 10, flexDirection: 'row' },
  sum: { ...textStyles.heading, flex: 1 },
});
