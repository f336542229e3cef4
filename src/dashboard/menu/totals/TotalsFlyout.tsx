import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { PAGE_NAME } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { shadows } from '@/ui/theme/theme';
import { OrderSummaryPanel } from './OrderSummaryPanel';
import { OrderSummaryFailure, OrderSummaryLoading } from './OrderSummaryStates';
import type { TotalsOwed, TotalsState } from './orderTotals';
import { TotalOwedWrapper } from './TotalOwedBar';

interface TotalsFlyoutProps extends TotalsOwed {
  /** The summary, drawn only while it is open and its figures are current. */
  children: ReactNode;
  isMealDetails?: boolean;
  isShown: boolean;
  mealType?: string;
  reloadTotal: () => void;
  totalsState: TotalsState;
}

/** The bar with the amount owed at a page's lower edge; a tap opens the summary of the orders. */
export function TotalsFlyout({ children, isShown, reloadTotal, ...owed }: TotalsFlyoutProps) {
  const { isMealDetails, totalsState } = owed;
  const [isExpanded, setIsExpanded] = useState(false);
  const track = useTrackAnalytics();
  const expand = () => {
    const page = isMealDetails ? PAGE_NAME.mealDetails : PAGE_NAME.calendar;
    void track(V3_TRACKING_EVENTS.generalNav.orderFlyoutClick, { page });
    if (totalsState === 'unknown') reloadTotal();
    setIsExpanded(true);
  };
  return (
    <>
      {isShown && (
        <Pressable
          accessibilityHint="Shows the summary of your orders"
          accessibilityRole="button"
          onPress={expand}
          style={styles.bar}
        >
          <TotalOwedWrapper {...owed} isExpanded={false} />
        </Pressable>
      )}
      <OrderSummaryPanel
        footer={<TotalOwedWrapper {...owed} isExpanded />}
        isExpanded={isShown && isExpanded}
        onClose={() => setIsExpanded(false)}
      >
        {totalsState === 'current' && children}
        {totalsState === 'loading' && <OrderSummaryLoading />}
        {totalsState === 'unknown' && <OrderSummaryFailure />}
      </OrderSummaryPanel>
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    bottom: 0,
    left: 0,
    position: 'absolute',
    right: 0,
    zIndex: 1,
    ...shadows.float,
  },
});
