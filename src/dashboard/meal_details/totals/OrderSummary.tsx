import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import type { MealDetailsOrderTotal } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import {
  selectMealDetailsMealServicesDetails,
  selectOrderTotal,
} from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { SummaryLabel, summaryStyles, SummaryValue } from '@/dashboard/menu/totals/DailyOrWeeklyOrderSummary';
import { OrderedItemLevelDetails } from '@/dashboard/menu/totals/OrderedItem';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { getAmountOwed } from './serviceTotals';

/** The dishes ordered from the service, their cost and who pays it. */
export function OrderSummary() {
  const service = useV3Selector(selectMealDetailsMealServicesDetails);
  const orderTotal = useV3Selector(selectOrderTotal);
  if (!service) return null;
  const { mealType, time, timezone, userSubsidyInformation } = service;
  const day = formatDateWithTimezone({ date: time, format: DATE_FORMATS.DDDDMMDD, timezoneValue: timezone });
  return (
    <>
      <View style={styles.dishes}>
        <Text accessibilityRole="header" style={textStyles.subtitle}>
          {mealType}, {day}
        </Text>
        {orderTotal.items?.map(({ cost, id, image, name, quantity }, index) => (
          <OrderedItemLevelDetails
            image={image}
            isUserBuyIn={Boolean(userSubsidyInformation.userBuyIn)}
            itemName={name}
            // The same dish can stand on two menus.
            key={`${id} ${index}`}
            numItems={quantity}
            subtotal={cost}
          />
        ))}
      </View>
      <DayOrWeeklyOrderSummary mealType={mealType} orderTotal={orderTotal} />
    </>
  );
}

interface DayOrWeeklyOrderSummaryProps {
  mealType: string;
  orderTotal: MealDetailsOrderTotal;
}

function DayOrWeeklyOrderSummary({ mealType, orderTotal }: DayOrWeeklyOrderSummaryProps) {
  const { items, subsidy, subtotal_other_services: otherServices } = orderTotal;
  const { isWeekly, owed } = getAmountOwed(orderTotal);
  // Adds up the rows above, because the backend's own subtotal is a different figure.
  const subtotal = (items ?? []).reduce((sum, { cost }) => sum + cost, 0);
  const taxes = orderTotal.taxes_and_fees ?? 0;
  return (
    <View style={summaryStyles.box}>
      <Row amount={subtotal} label="Subtotal" />
      <Row amount={taxes} label="Est. Taxes" />
      <Row amount={subtotal + taxes} label={`Your ${mealType} Total`} />
      {otherServices != null && (
        <Row amount={otherServices} label={`Other ${isWeekly ? 'Weekly' : mealType} Meals Total`} />
      )}
      {subsidy != null && <Row amount={subsidy} amountStyle={summaryStyles.paid} label="Company Paid" />}
      <Row amount={owed} amountStyle={summaryStyles.owed} label="You Owe" labelStyle={summaryStyles.owed} />
    </View>
  );
}

interface RowProps {
  amount: number;
  amountStyle?: StyleProp<TextStyle>;
  label: string;
  labelStyle?: StyleProp<TextStyle>;
}

const Row = ({ amount, amountStyle, label, labelStyle }: RowProps) => (
  <View accessible style={summaryStyles.row}>
    <SummaryLabel style={[styles.label, labelStyle]} text={label} />
    <SummaryValue style={[styles.amount, amountStyle]} value={amount} />
  </View>
);

const styles = StyleSheet.create({
  dishes: { paddingHorizontal: 20, paddingTop: 16, rowGap: 12 },
  label: { flexBasis: '72%', textAlign: 'left' },
  amount: { flexBasis: '28%' },
});
