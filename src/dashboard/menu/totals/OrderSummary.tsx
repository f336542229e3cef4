import { BuildingsIcon } from 'phosphor-react-native/src/icons/Buildings';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import type { OrderTotalCompany } from '@/dashboard/state/records';
import { sortByDateStrings } from '@/dashboard/state/rules/comparators';
import { DashedSeparator } from '@/ui/surfaces/Separator';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { DailyOrWeeklyOrderSummary } from './DailyOrWeeklyOrderSummary';
import { DayLevelOrderDetails } from './DayLevelOrderDetails';
import type { OrderSummaryContent } from './orderTotals';

/** The user's orders, their cost and who pays it. */
export function OrderSummary({ hasMultipleCompanies, orderTotal: { companies } }: OrderSummaryContent) {
  if (!hasMultipleCompanies) return companies[0] && <OrderSummaryItem item={companies[0]} />;
  return companies.map((company, index) => (
    <Fragment key={company.id}>
      {index > 0 && <DashedSeparator />}
      <View style={styles.company}>
        <BuildingsIcon color={colors.secondary.s900} size={20} />
        <Text accessibilityRole="header" style={styles.companyName}>
          {company.name}
        </Text>
      </View>
      <OrderSummaryItem companyName={company.name} item={company} />
    </Fragment>
  ));
}

interface OrderSummaryItemProps {
  /** Set when there are several companies. */
  companyName?: string;
  item: OrderTotalCompany;
}

/** One company's part. Companies charge by the day or by the week. */
function OrderSummaryItem({ companyName, item }: OrderSummaryItemProps) {
  const { days, weekly_user_charge: weeklyCharge } = item;
  const dates = Object.entries(days).sort(([first], [second]) => sortByDateStrings(second, first));
  return (
    <>
      {dates.map(([date, total], index) => {
        const { daily_user_charge: dailyCharge, meal_types: mealTypes, ...day } = total;
        return (
          <Fragment key={date}>
            {index > 0 && <DashedSeparator />}
            <Text accessibilityRole="header" style={styles.day}>
              {formatDate(date, DATE_FORMATS.DDDMMDD)}
            </Text>
            <DayLevelOrderDetails mealTypes={mealTypes} />
            {weeklyCharge == null && dailyCharge != null && (
              <DailyOrWeeklyOrderSummary
                {...day}
                companyName={companyName}
                employeeOwe={dailyCharge}
                type="Daily"
              />
            )}
          </Fragment>
        );
      })}
      {weeklyCharge != null && (
        <DailyOrWeeklyOrderSummary
          companyName={companyName}
          employeeOwe={weeklyCharge}
          subsidy={item.subsidy}
          subtotal={item.subtotal}
          type="Weekly"
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  company: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    paddingHorizontal: 20,
    paddingTop: 16,
  },
  companyName: { ...textStyles.subtitle, flex: 1 },
  day: { ...textStyles.heading, paddingHorizontal: 20, paddingTop: 16 },
});
