import { StyleSheet, View } from 'react-native';

import { cents_to_dollars_display } from '@/core/values/money';
import { getPluralText } from '@/core/values/texts';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { AlreadyHaveAnOrderBanner } from '../../ordering/availability/AlreadyHaveAnOrderBanner';
import { GuestSpendLimit } from '../../ordering/subsidy/GuestSpendLimit';
import { SubsidyProgressWrapper } from '../../ordering/subsidy/SubsidyProgressWrapper';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { useHasValidClientSessionRatings } from '../../state/ratings/useHasValidClientSessionRatings';
import { useLegacySelector } from '../../state/store';
import { footerStyle } from '../../widgets/footerStyle';
import { MARGIN } from '../../widgets/spacing';
import { FooterButtons } from './FooterButtons';
import { OrderReview } from './OrderReview';
import { PantrioMealFeedback } from './PantrioMealFeedback';
import { TotalSpinner } from './reviewParts';
import { type OrderReviewState, useOrderReviewState } from './useOrderReviewState';

interface SummaryFooterProps {
  meal: PantrioMeal;
  /** Whether the order is being saved. */
  isLoaderVisible: boolean;
  showReviewModal: boolean;
  setShowReviewModal: (isShown: boolean) => void;
  handleSaveOrder: () => void;
}

/**
 * The bottom of a Pantrio meal: the question about a delivered meal, the order that the user is editing, or nothing.
 */
export function SummaryFooter(props: SummaryFooterProps) {
  const { meal } = props;
  const isRating = useLegacySelector((state) => selectOrderModal(state).isModalInRatingState);
  const hasRatings = useHasValidClientSessionRatings({ meal, productContext: 'pantrio' });
  // Keep the footer if the user has removed all dishes, because that change must be saved, too.
  const hasLines = useLegacySelector((state) => {
    const { inProgressOrder, order } = selectOrderModal(state);
    return inProgressOrder.length > 0 || !!order?.length;
  });
  if (isRating) return hasRatings && meal.isDelivered ? <PantrioMealFeedback /> : null;
  return hasLines && meal.isOpenForOrders ? <OrderFooter {...props} /> : null;
}

function OrderFooter(props: SummaryFooterProps) {
  const { handleSaveOrder, meal, setShowReviewModal } = props;
  const state = useOrderReviewState(meal, props.isLoaderVisible);
  const { total } = state.orderTotalBreakdown;
  return (
    <View style={styles.footer}>
      <SummaryRow state={state} />
      {state.guestBudget > 0 && total !== undefined && (
        <GuestSpendLimit amount={cents_to_dollars_display(state.guestBudgetLeft)} />
      )}
      <SubsidyProgressWrapper
        inProgressOrder={state.inProgressOrder}
        meal={meal}
        originalOrder={state.originalOrder}
        shouldShowGuestRemainingBudget={state.guestBudget > 0}
      />
      {meal.userHasOrderInMealService && (
        <View style={styles.strip}>
          <AlreadyHaveAnOrderBanner mealType={meal.mealType} />
        </View>
      )}
      <FooterButtons
        handleSaveOrder={handleSaveOrder}
        showReviewModal={false}
        state={state}
        toggleReview={() => setShowReviewModal(true)}
      />
      <OrderReview
        handleSaveOrder={handleSaveOrder}
        isVisible={props.showReviewModal}
        onClose={() => setShowReviewModal(false)}
        state={state}
      />
    </View>
  );
}

function SummaryRow({ state }: { state: OrderReviewState }) {
  const { meal, mealDay, selectedItemCount, showOrderTotal } = state;
  const { busy, highestGoverningRuleType, subsidy, total } = state.orderTotalBreakdown;
  return (
    <View style={styles.summary}>
      <Text>
        <Text style={textStyles.heading}>{selectedItemCount}</Text>{' '}
        {getPluralText(selectedItemCount, 'Selected items', 'Selected item')}
      </Text>
      <View style={styles.total}>
        {busy && <TotalSpinner />}
        {!busy && showOrderTotal && total !== undefined && (
          <Text style={styles.totalText}>
            {subsidy || highestGoverningRuleType === 'weekly' ? highestGoverningRuleType : mealDay}{' '}
            {meal.mealType} Total : <Text style={textStyles.heading}>{cents_to_dollars_display(total)}</Text>
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    ...footerStyle,
    paddingHorizontal: MARGIN,
    paddingVertical: 12,
    rowGap: 10,
  },
  summary: { alignItems: 'center', columnGap: 12, flexDirection: 'row', minHeight: 20 },
  total: { alignItems: 'center', columnGap: 6, flex: 1, flexDirection: 'row', justifyContent: 'flex-end' },
  totalText: { flexShrink: 1, textAlign: 'right', textTransform: 'capitalize' },
  strip: { marginHorizontal: -MARGIN },
});
