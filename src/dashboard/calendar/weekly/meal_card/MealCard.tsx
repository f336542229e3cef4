import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import { useMinute } from '@/dashboard/common/useClock';
import { CpLevelMealStatus } from '@/dashboard/menu/card/CpLevelMealStatus';
import { EndsInPill } from '@/dashboard/menu/card/itemPills';
import { OrdersInformation } from '@/dashboard/menu/totals/OrdersAndSubsidyPill';
import {
  MENU_STATUS_TYPES,
  type MenuStatusType,
  sampleMenuBackgroundColor,
} from '@/dashboard/state/constants/calendarConstants';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { WeeklyMeal } from '@/dashboard/state/records';
import { Loading } from '@/ui/surfaces/Loading';
import { getApplicationWindow } from '@/ui/theme/applicationWindow';
import { colors } from '@/ui/theme/theme';
import { NoServiceAvailable } from '../../days/NoServiceAvailable';
import { ViewFullMenu } from '../../service_card/ViewFullMenu';
import { HeadcountBudgetAndPortioning } from './HeadcountBudgetAndPortioning';
import { mealCardStyles } from './mealCardStyles';
import { VendorAndCuisine } from './VendorAndCuisine';
import { getMenuStatusForWeeklyView, type WeeklyMenuStatus } from './weeklyMenuStatus';

export interface MealCardProps {
  handleViewFullMenuClick: () => void;
  height: number;
  isAdmin: boolean;
  isLoading: boolean;
  /** While the card is far from the screen, only its frame is drawn. */
  isVisibleOnScreen: boolean;
  meal: WeeklyMeal;
  /** When the meal is served. */
  time: string;
}

/** One partner's menu in the weekly view. */
export const MealCard = memo(function MealCard({ height, isVisibleOnScreen, ...content }: MealCardProps) {
  return (
    <View style={[mealCardStyles.card, { height }, content.meal.isSample && styles.sample]}>
      {isVisibleOnScreen && <CardContent {...content} />}
    </View>
  );
});

function CardContent({
  handleViewFullMenuClick,
  isAdmin,
  isLoading,
  meal,
  time,
}: Omit<MealCardProps, 'height' | 'isVisibleOnScreen'>) {
  const status = getMenuStatusForWeeklyView(meal, time, useMinute());
  const isRf = meal.productType === PRODUCT_TYPES.REFECTRA;
  // A phone's footer has room for one pill beside the link.
  const isFooterTaken = meal.isSample === true || status.countdown !== undefined;
  return (
    // Screen readers and keyboards use the footer's link, and could not reach the heart inside a button.
    <Pressable accessible={false} onPress={handleViewFullMenuClick} style={styles.content} tabIndex={-1}>
      {status.isVeiled && <SoldOutVeil />}
      {isRf && isAdmin && (
        <View style={[styles.row, styles.top]}>
          <HeadcountBudgetAndPortioning meal={meal} />
        </View>
      )}
      {!isRf && (
        <View style={[styles.row, styles.top]}>
          <StatusPill type={status.delivery} />
          {isFooterTaken && <StatusPill type={status.availability} />}
          <OrderCount count={meal.orderCount ?? 0} />
        </View>
      )}
      <VendorAndCuisine meal={meal} />
      <View style={[styles.row, styles.footer]}>
        <FooterPill isRf={isRf} isSample={meal.isSample} status={status} />
        <ViewFullMenu
          handleViewFullMenuClick={handleViewFullMenuClick}
          label={status.action}
          subject={meal.vendor.name || meal.mealName}
        />
      </View>
      {isLoading && (
        <View style={styles.cover}>
          <Loading size="small" />
        </View>
      )}
    </Pressable>
  );
}

function FooterPill({
  isRf,
  isSample,
  status,
}: {
  isRf: boolean;
  isSample?: boolean;
  status: WeeklyMenuStatus;
}) {
  if (isSample) return <StatusPill type={MENU_STATUS_TYPES.sample} />;
  if (status.countdown) return <EndsInPill {...status.countdown} isOpenForLastMinOrders={false} />;
  return <StatusPill type={isRf ? status.delivery : status.availability} />;
}

/** The view around the pill keeps it in the middle of its row. */
const StatusPill = ({ type }: { type?: MenuStatusType }) =>
  type && (
    <View>
      <CpLevelMealStatus type={type} />
    </View>
  );

const OrderCount = ({ count }: { count: number }) => (
  <View
    accessibilityLabel={`${count} ${getPluralText(count, 'dishes', 'dish')} ordered`}
    accessibilityRole="image"
    accessible
    style={styles.orders}
  >
    <OrdersInformation orderCount={count} />
  </View>
);

const SoldOutVeil = () => (
  <NoServiceAvailable
    containerStyle={[styles.cover, styles.veil]}
    lineColor={colors.secondary.s200}
    lineWidth={4}
    margin={15}
    size={getApplicationWindow().width}
  />
);

const styles = StyleSheet.create({
  sample: { backgroundColor: sampleMenuBackgroundColor },
  content: { flex: 1 },
  row: {
    alignItems: 'center',
    borderColor: colors.secondary.s200,
    columnGap: 6,
    flexDirection: 'row',
    height: 38,
    marginHorizontal: 10,
  },
  top: { borderBottomWidth: 1 },
  footer: { borderTopWidth: 1 },
  orders: { marginLeft: 'auto' },
  cover: { inset: 0, position: 'absolute' },
  veil: { height: 'auto', opacity: 0.5, width: 'auto' },
});
