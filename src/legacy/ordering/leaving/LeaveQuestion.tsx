import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { setScreenGate } from '@/core/navigation/navigation';
import { reloadInProgressOrder } from '../../state/pantrio/order/orderEditing';
import { selectHasUnsavedOrder, selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { type LegacyState, useLegacyDispatch, useLegacySelector } from '../../state/store';
import { Question } from '../../widgets/Question';
import { closesMeal } from './openPages';

type Step = () => void;

/** Lets the dialog close first. */
const AFTER_ANSWER_MS = 200;

/**
 * Asks before unsaved changes of the open meal are lost. It is above all screens, because a meal can also be left from
 * the drawer and from screens that cover it.
 */
export function LeaveQuestion({ children }: { children: ReactNode }) {
  const dispatch = useLegacyDispatch();
  const store = useStore<LegacyState>();
  const hasUnsavedOrder = useLegacySelector(selectHasUnsavedOrder);
  const [step, setStep] = useState<Step | null>(null);
  // Close the question if the changes are gone, for example after a link or a reload.
  if (step && !hasUnsavedOrder) setStep(null);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const leaveOrder = (next: Step) => {
    if (!selectHasUnsavedOrder(store.getState())) next();
    // During a save, a spinner blocks everything except the browser's back button. Ignore that one.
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
    <>
      {children}
      <Question
        filled={{ label: 'No', onClick: stay }}
        isVisible={step !== null}
        message={'Do you want to abandon\nyour unsubmitted changes?'}
        onBackButton={stay}
        outlined={{ label: 'Yes', onClick: abandon }}
      />
    </>
  );
}
