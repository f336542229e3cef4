import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import type { PageService } from '@/dashboard/common/dishPage';
import { useIsMealDetailsPage } from '@/dashboard/common/usePageContext';
import { selectOrderTotal } from '@/dashboard/data/calendar/calendarSelectors';
import { selectItemDetailsModalVisibility } from '@/dashboard/state/overlays/itemDetailsSlice';
import { selectAssignedLocation } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { centsToDollarsDisplay } from '@/ui/money';
import { Toast } from '@/ui/overlays/Toast';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, textStyles } from '@/ui/theme/theme';
import { getTotalsOwed, isOnlyMealTypeOrdered, selectShowOrderFlyout } from './orderTotals';
import { SubsidyUsedInformation } from './SubsidyUsedInformation';
import { selectTotalsBarHeight } from './TotalOwedBar';
import {
  type OrderToastRecord,
  useOrderToast,
  useOrderToastContentState,
  useOrderToastReset,
} from './useOrderToastState';

/** A toast about the dish that was just ordered or deleted. Mounted once by each page, above its content. */
export function OrderToast() {
  const toast = useOrderToast();
  const isUnderItemDetails = useV3Selector(selectItemDetailsModalVisibility);
  useOrderToastReset(toast?.mealService);
  return toast && !isUnderItemDetails ? <PageToast toast={toast} /> : null;
}

/** The same toast above the item details, which cover the page. */
export function ItemDetailsOrderToast() {
  const toast = useOrderToast();
  const bottomInset = use(SafeAreaInsetsContext)?.bottom ?? 0;
  const isMealDetailsPage = useIsMealDetailsPage();
  const hasTotal = useV3Selector((state) => !isMealDetailsPage && selectShowOrderFlyout(state));
  return (
    toast && (
      <View style={[styles.place, { bottom: bottomInset + FROM_EDGE }]}>
        <OrderToastContent hasTotal={hasTotal} subsidyLabel="Used" toast={toast} />
      </View>
    )
  );
}

function PageToast({ toast }: { toast: OrderToastRecord }) {
  const isMealDetailsPage = useIsMealDetailsPage();
  const barHeight = useV3Selector(selectTotalsBarHeight);
  const bottom = barHeight > 0 ? barHeight + OVER_BAR : FROM_EDGE;
  return (
    <View style={[styles.place, { bottom: isMealDetailsPage ? OVER_MEAL_DETAILS_BAR : bottom }]}>
      <OrderToastContent subsidyLabel="Subsidy Used" toast={toast} />
    </View>
  );
}

interface OrderToastContentProps {
  hasTotal?: boolean;
  subsidyLabel: string;
  toast: OrderToastRecord;
}

function OrderToastContent({ hasTotal = false, subsidyLabel, toast }: OrderToastContentProps) {
  const { hideSubsidyInfo, isDeleting, subsidyPercentageUsed, toastText } = useOrderToastContentState(toast);
  return (
    <Toast announcement={toastText} style={[styles.toast, hasTotal && styles.withTotal]}>
      <View style={[styles.news, isDeleting && styles.deletion]}>
        {isDeleting ? (
          <TrashIcon color={colors.primary.p500} size={18} />
        ) : (
          <CheckCircleIcon color={colors.success.s100} size={18} weight="fill" />
        )}
        <Text style={[styles.text, isDeleting && styles.textOnTint]}>{toastText}</Text>
      </View>
      <SubsidyUsedInformation
        hasChart={!hasTotal || isNormalScreen}
        label={subsidyLabel}
        showSubsidyInformation={!hideSubsidyInfo}
        usedSubsidyPercentage={subsidyPercentageUsed}
      />
      {hasTotal && <TotalOwed {...toast.mealService} />}
    </Toast>
  );
}

/** What the user owes to the dish's company. Another company may charge by the week instead of the day. */
function TotalOwed({ locationId, mealType }: Pick<PageService, 'locationId' | 'mealType'>) {
  const companyId = useV3Selector((state) => selectAssignedLocation(state, locationId)?.companyId);
  const companies = useV3Selector(selectOrderTotal).companies?.filter(({ id }) => id === companyId);
  const { dailyOwed, hasDailySubsidy, weeklyOwed } = getTotalsOwed({ companies });
  const dailyLabel = isOnlyMealTypeOrdered({ companies }, mealType) ? mealType : 'Daily';
  return (
    <View style={styles.total}>
      <Text numberOfLines={1} style={styles.label}>
        {hasDailySubsidy ? dailyLabel : 'Weekly'} Total
      </Text>
      <Text style={styles.amount}>{centsToDollarsDisplay(hasDailySubsidy ? dailyOwed : weeklyOwed)}</Text>
    </View>
  );
}

const FROM_EDGE = 10;
const OVER_BAR = 19;
const OVER_MEAL_DETAILS_BAR = 70;

const styles = StyleSheet.create({
  place: {
    alignItems: 'center',
    left: 10,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 10,
    zIndex: 2,
  },
  toast: { columnGap: 12, minHeight: 46, paddingHorizontal: 5, paddingVertical: 5 },
  withTotal: { columnGap: 8, maxWidth: '100%' },
  news: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s900,
    borderRadius: 18,
    columnGap: 6,
    flexDirection: 'row',
    height: 36,
    paddingHorizontal: 11,
  },
  deletion: { backgroundColor: colors.error.e10 },
  text: { ...textStyles.strong, color: colors.secondary.s0 },
  textOnTint: { color: colors.secondary.s900 },
  total: {
    borderLeftColor: colors.secondary.s300,
    borderLeftWidth: 1,
    flexShrink: 1,
    paddingLeft: 8,
    paddingRight: 12,
  },
  label: { ...textStyles.caption, color: colors.secondary.s700 },
  amount: textStyles.strong,
});
