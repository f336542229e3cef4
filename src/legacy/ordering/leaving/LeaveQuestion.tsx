import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { setScreenGate } from '@/core/navigation/navigation';
import { reloadInProgressOrder } from '../../state/pantrio/order/orderEditing';
import { selectHasUnsavedOrder, selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { type LegacyState, useLegacyDispatch, useLegacySelector } from '../../state/store';
import { Question } from '../../widgets/Question';
import { closesMeal } from './openPages';

type Step = () => void;

const LeaveContext = createContext((step: Step) => step());

/** What takes a step that closes the open meal, other than `navigate`. It asks first when there are unsaved changes. */
export const useLeaveOrder = () => useContext(LeaveContext);

/** Lets the closing dialog go first. */
const AFTER_ANSWER_MS = 200;

/** Stands above all screens: a meal can also be left from the drawer and from the screens that cover it. */
export function LeaveQuestion({ children }: { children: ReactNode }) {
  const dispatch = useLegacyDispatch();
  const store = useStore<LegacyState>();
  const hasUnsavedOrder = useLegacySelector(selectHasUnsavedOrder);
  const [step, setStep] = useState<Step | null>(null);
  // A link or a reload leaves no changes to ask about.
  if (step && !hasUnsavedOrder) setStep(null);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const leaveOrder = (next: Step) => {
    if (!selectHasUnsavedOrder(store.getState())) next();
    // The browser's back button gets past the spinner, but an order on its way can't be abandoned.
    else if (!selectOrderModal(store.getState()).isSaving) setStep(() => next);
  };
  useEffect(() =>
    setScreenGate((open, name, params) => {
      const { mealId } = selectOrderModal(store.getState());
      if (closesMeal(mealId, name, params)) leaveOrder(open);
      else open();
    }),
  );

  const stay = () => setStep(null);
  const abandon = () => {
    setStep(null);
    dispatch(reloadInProgressOrder());
    if (step) timer.current = setTimeout(step, AFTER_ANSWER_MS);
  };
  return (
    <LeaveContext value={leaveOrder}>
      {children}
      <Question
        filled={{ label: 'No', onClick: stay }}
        isVisible={step !== null}
        message={'Do you want to abandon\nyour unsubmitted changes?'}
        onBackButton={stay}
        outlined={{ label: 'Yes', onClick: abandon }}
      />
    </LeaveContext>
  );
}
