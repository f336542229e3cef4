import { ScrollView, StyleSheet, View } from 'react-native';

import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { LastMinuteOrderFinalWarning } from '../../ordering/item/LastMinuteOrderFinalWarning';
import { formatTimeWithTimezone } from '../../widgets/dateFormatters';
import { MARGIN } from '../../widgets/spacing';
import { FooterButtons } from './FooterButtons';
import { OrderReviewFlyoutFullSubsidy } from './OrderReviewFlyoutFullSubsidy';
import { OrderReviewFlyoutPartialSubsidy } from './OrderReviewFlyoutPartialSubsidy';
import { PickupLocationBanner } from './PickupLocationBanner';
import { DashedRule, TotalSpinner } from './reviewParts';
import type { OrderReviewState } from './useOrderReviewState';

interface OrderReviewProps {
  isVisible: boolean;
  state: OrderReviewState;
  onClose: () => void;
  handleSaveOrder: () => void;
}

/** The sheet with the order's dishes and prices. */
export function OrderReview({ handleSaveOrder, isVisible, onClose, state }: OrderReviewProps) {
  const { meal } = state;
  const write = (format: string) => formatTimeWithTimezone(meal.time, meal.timezone, format);
  const Flyout = state.showOrderTotal ? OrderReviewFlyoutPartialSubsidy : OrderReviewFlyoutFullSubsidy;
  return (
    <BottomDrawer
      height={0}
      hideCloseButton
      isVisible={isVisible}
      label="Review Order"
      onClose={onClose}
      style={styles.sheet}
    >
      <View style={styles.top}>
        <View style={styles.heading}>
          <View>
            <Text accessibilityRole="header" style={textStyles.title}>
              {write('dddd, MMMM Do')}
            </Text>
            <Text style={styles.time}>{`${meal.mealType} - ${write('h:mm A')}`}</Text>
          </View>
          {state.orderTotalBreakdown.busy && <TotalSpinner />}
        </View>
        <DashedRule />
      </View>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false} tabIndex={0}>
        <Flyout state={state} />
        {state.lines.length > 0 && <PickupLocationBanner />}
      </ScrollView>
      <View style={styles.foot}>
        <LastMinuteOrderFinalWarning isOpenForLastMinOrders={meal.isOpenForLastMinOrders} />
        <FooterButtons
          handleSaveOrder={handleSaveOrder}
          showReviewModal
          state={state}
          toggleReview={onClose}
        />
      </View>
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  sheet: { maxHeight: '92%' },
  top: { paddingHorizontal: MARGIN, paddingTop: 20, rowGap: 12 },
  heading: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  time: { color: colors.medium_slate, marginTop: 2 },
  content: { paddingHorizontal: MARGIN, paddingVertical: 12, rowGap: 12 },
  foot: {
    borderTopColor: colors.gray_tone,
    borderTopWidth: 1,
    paddingHorizontal: MARGIN,
    paddingVertical: 12,
    rowGap: 10,
  },
});
