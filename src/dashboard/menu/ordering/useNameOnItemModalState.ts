import { useState } from 'react';

import { useDishPage } from '@/dashboard/common/dishPage';
import { selectHasUnsavedOrder } from '@/dashboard/data/ordering/orderSaving';
import { ORDER_QUANTITY_ACTIONS } from '@/dashboard/state/constants/calendarConstants';
import type { UserOrder } from '@/dashboard/state/records';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { selectServiceOfMeal } from '../subsidyRules';
import { saveItemOrder } from './placeItemOrder';

/**
 * The names being edited, one for each box. A box that was ordered meanwhile is added, because saving the names would
 * otherwise cancel it.
 */
export function useNameOnItemModalState({
  handleClose,
  userOrder,
}: {
  handleClose?: () => void;
  userOrder?: UserOrder | null;
}) {
  const page = useDishPage();
  const dispatch = useV3Dispatch();
  const savedNames = userOrder?.names.slice(0, userOrder.quantity) ?? [];
  /** By box: its new name, or null for a removed one. */
  const [changes, setChanges] = useState<Record<number, string | null>>({});
  const change = (box: number, name: string | null) => setChanges((others) => ({ ...others, [box]: name }));
  const boxes = savedNames.flatMap((savedName, key) => {
    const name = changes[key] === undefined ? savedName : changes[key];
    return name === null ? [] : { key, name };
  });
  const hasChanged =
    boxes.length !== savedNames.length || boxes.some(({ key, name }) => name !== savedNames[key]);
  // A page tracks one save at a time. The end of a second one would unlock the first dish, which could be ordered twice.
  const isPageBusy = useV3Selector(selectHasUnsavedOrder);

  const handleSave = () => {
    dispatch((_, getState) => {
      const mealService = userOrder && selectServiceOfMeal(getState(), page, userOrder.meal);
      if (!mealService || selectHasUnsavedOrder(getState())) return;
      const names = boxes.map(({ name }) => name);
      const oldQuantity = userOrder.quantity;
      // The order may have boxes without a name.
      const quantity = oldQuantity - savedNames.length + names.length;
      const itemOrder = { ...userOrder, names, oldQuantity, quantity };
      void dispatch(
        saveItemOrder(page, {
          itemOrder,
          mealService,
          orderQuantityAction: ORDER_QUANTITY_ACTIONS.DECREASED,
        }),
      );
    });
    handleClose?.();
  };
  return {
    boxes,
    handleSave,
    hasChanged,
    isPageBusy,
    onNameChange: (box: number) => (name: string) => change(box, name),
    onNameDelete: (box: number) => () => change(box, null),
  };
}
