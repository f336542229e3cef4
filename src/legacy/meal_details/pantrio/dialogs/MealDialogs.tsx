import { OrderConflictModal } from '@/dashboard/menu/ordering/OrderConflictModal';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import {
  setOrderConflictModalState,
  showCateringHybridMealWarningModal,
} from '../../../state/pantrio/order/orderModalSlice';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { selectOrderConflictModalState, selectOrderModal } from '../../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../../state/store';
import { ApplyingDietaryProfileWarningModal } from '../../menu/filter/ApplyingDietaryProfileWarningModal';
import { MenuItemSoldOutConfirmationModal } from '../../menu/MenuItemSoldOutConfirmationModal';
import type { Leaving } from '../useLeaving';
import type { OrderSubmission } from '../useOrderSubmission';
import { CateringHybridMealWarningModal } from './CateringHybridMealWarningModal';
import { OrderConfirmationModal } from './OrderConfirmationModal';
import { LockedOrderModal, NoPaymentMethodModal, OrderErrorModal } from './questions';

interface MealDialogsProps {
  leaving: Leaving;
  /** Null when the meal has failed to load. */
  meal: PantrioMeal | null;
  submission: OrderSubmission;
}

/** If two of these dialogs are open, the later one covers the other. */
export function MealDialogs({ leaving, meal, submission }: MealDialogsProps) {
  const dispatch = useLegacyDispatch();
  const conflict = useLegacySelector(selectOrderConflictModalState);
  const buffet = useLegacySelector((state) => selectOrderModal(state).cateringHybridMealWarningModal);
  const closeConflict = () => dispatch(setOrderConflictModalState({ isVisible: false }));
  const { dismiss, step } = submission;
  return (
    <>
      <LoadingOverlay isVisible={step === 'saving'} label="Saving your order" />
      <OrderErrorModal
        isVisible={step === 'failed'}
        onCancel={submission.giveUp}
        onRetry={submission.handleSaveOrder}
      />
      <NoPaymentMethodModal
        isVisible={step === 'needsCard'}
        onDismiss={dismiss}
        onEnterInformation={submission.enterCard}
      />
      <LockedOrderModal
        isVisible={step === 'locked'}
        onDismiss={dismiss}
        onGoToCalendar={submission.goToCalendar}
        onRefresh={submission.refreshPage}
      />
      {meal && (
        <>
          <OrderConflictModal
            {...conflict}
            buttonLabel="OK"
            onButtonClick={closeConflict}
            onClose={closeConflict}
          />
          <ApplyingDietaryProfileWarningModal navigateToUserSurvey={leaving.navigateToUserSurvey} />
          <MenuItemSoldOutConfirmationModal
            closeReview={() => submission.setIsReviewOpen(false)}
            mealId={meal.id}
          />
          <CateringHybridMealWarningModal
            buttonHandler={() => dispatch(showCateringHybridMealWarningModal({ isVisible: false }))}
            cateringMeal={buffet.isVisible ? buffet.meal : null}
            mealType={meal.mealType}
          />
        </>
      )}
      <OrderConfirmationModal hideModal={dismiss} isVisible={step === 'placed'} />
    </>
  );
}
