import { StyleSheet, View } from 'react-native';

import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { PillButton } from '../../../widgets/buttons/PillButton';
import { footerStyle } from '../../../widgets/footerStyle';
import { AlreadyHaveAnOrderBanner } from '../../availability/AlreadyHaveAnOrderBanner';
import { GuestSpendLimit } from '../../subsidy/GuestSpendLimit';
import { SubsidyProgressWrapper } from '../../subsidy/SubsidyProgressWrapper';
import { LastMinuteOrderFinalWarning } from '../LastMinuteOrderFinalWarning';
import type { AddItemState } from './useAddItemState';

/** The state of the whole order, and the button that leads back to the menu. */
export function ItemFooter({ meal, state }: { meal: PantrioMeal; state: AddItemState }) {
  return (
    <View style={styles.footer}>
      <LastMinuteOrderFinalWarning isOpenForLastMinOrders={meal.isOpenForLastMinOrders} />
      {state.guestRemainingAmount !== null && <GuestSpendLimit amount={state.guestRemainingAmount} />}
      <SubsidyProgressWrapper
        inProgressOrder={state.inProgressOrder}
        meal={meal}
        originalOrder={state.originalOrder}
        shouldShowGuestRemainingBudget={state.shouldShowGuestRemainingBudget}
      />
      {meal.userHasOrderInMealService && (
        <View style={styles.strip}>
          <AlreadyHaveAnOrderBanner mealType={meal.mealType} />
        </View>
      )}
      <PillButton label={state.submitButtonText} onPress={state.doneButtonHandler} />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    ...footerStyle,
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  strip: { marginHorizontal: -16 },
});
