import { useEffect, useEffectEvent, useState } from 'react';
import { shallowEqual, useStore } from 'react-redux';

import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { selectUser } from '../../../state/app/user';
import { loadMissingAccount } from '../../../state/app/userOperations';
import { updateItemQuantityForInProgressOrder } from '../../../state/pantrio/order/orderEditing';
import { updateItemNameOnBoxesForInProgressOrder } from '../../../state/pantrio/order/orderModalSlice';
import type { PantrioItem } from '../../../state/pantrio/pantrioRecords';
import { type LegacyState, useLegacyDispatch, useLegacySelector } from '../../../state/store';
import { selectCounter } from '../counterRules';
import { isSpecialItem } from './AddSpecialItemConfirmationModal';

/** The boxes of one dish in the open order: how many there are, and their names. */
export function useQuantityAdjustment(mealItem: PantrioItem) {
  const dispatch = useLegacyDispatch();
  const store = useStore<LegacyState>();
  const counter = useLegacySelector((state) => selectCounter(state, mealItem), shallowEqual);
  const [isConfirming, setIsConfirming] = useState(false);

  // Read the store on each tap, because a second quick tap comes before the next render.
  const readCounter = () => selectCounter(store.getState(), mealItem);
  const setQuantity = (newQuantity: number) =>
    dispatch(updateItemQuantityForInProgressOrder({ itemId: mealItem.id, newQuantity }));
  const setNames = (newNameOnBoxes: string[]) =>
    dispatch(updateItemNameOnBoxesForInProgressOrder({ itemId: mealItem.id, newNameOnBoxes }));

  // If the account hasn't loaded at the start, new boxes have no name. They get one when the account has loaded.
  const userName = useLegacySelector((state) => selectUser(state).name);
  const [wasNameMissing] = useState(userName === null);
  const nameBoxes = useEffectEvent(() => {
    const names = readCounter().itemOrder?.namesOnBoxes ?? [];
    if (wasNameMissing && userName && names.includes('')) setNames(names.map((name) => name || userName));
  });
  useEffect(() => nameBoxes(), [userName]);
  useEffect(() => void dispatch(loadMissingAccount()).catch(() => undefined), [dispatch]);

  return {
    ...counter,
    addSpecialItemConfirmationModalVisibilty: isConfirming,
    handleConfirmation: (isConfirmed = false) => {
      setIsConfirming(false);
      const { isIncrementDisabled, quantity } = readCounter();
      if (isConfirmed && quantity === 0 && !isIncrementDisabled) setQuantity(1);
    },
    handleDecrementClick: () => {
      const { isDecrementDisabled, quantity } = readCounter();
      if (!isDecrementDisabled) setQuantity(quantity - 1);
    },
    handleIncrementClick: () => {
      const { isIncrementDisabled, quantity } = readCounter();
      if (isIncrementDisabled) return;
      if (quantity === 0 && isSpecialItem(mealItem)) setIsConfirming(true);
      else setQuantity(quantity + 1);
    },
    handleNameOnBoxInputChange: (box: number, name: string) => {
      const names = readCounter().itemOrder?.namesOnBoxes ?? [];
      setNames(names.map((old, index) => (index === box ? name : old)));
    },
    handleRemoveNameOnBoxField: (box: number) => {
      const { isDecrementDisabled, itemOrder } = readCounter();
      if (isDecrementDisabled || !itemOrder) return;
      // Lowering the quantity removes the last name. So put the removed box's name at the end.
      const names = itemOrder.namesOnBoxes;
      setNames([...names.filter((_, index) => index !== box), ...names.slice(box, box + 1)]);
      setQuantity(itemOrder.quantity - 1);
      // The next box moves under the finger.
      noteChangeUnderFinger();
    },
  };
}
