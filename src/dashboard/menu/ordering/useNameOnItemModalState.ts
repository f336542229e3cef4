import { useState } from 'react';

import { useDishPage } from '@/dashboard/common/dishPage';
import { ORDER_QUANTITY_ACTIONS } from '@/dashboard/state/constants/calendarConstants';
import type { UserOrder } from '@/dashboard/state/records';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { selectServiceOfMeal } from '../subsidyRules';
import { selectHasUnsavedOrder } from './orderingRules';
import { saveItemOrder } from './placeItemOrder';

interface Box {
  /** Identifies a box even after others are removed. */
  key: number;
  name: string;
}

/** The names being edited, one for each box. Removing a box lowers the ordered quantity. */
export function useNameOnItemModalState({
  handleClose,
  userOrder,
}: {
  handleClose?: () => void;
  userOrder?: UserOrder | null;
}) {
  const page = useDishPage();
  const dispatch = useV3Dispatch();
  const savedNames = userOrder?.names ?? [];
  const [boxes, setBoxes] = useState<Box[]>(() => savedNames.map((name, key) => ({ key, name })));
  const hasChanged =
    boxes.length !== savedNames.length || boxes.some(({ name }, index) => name !== savedNames[index]);
  // A page tracks one save at a time. The end of a second one would unlock the first dish, which could be ordered twice.
  const isPageBusy = useV3Selector((state) => selectHasUnsavedOrder(state, page));

  const handleSave = () => {
    dispatch((_, getState) => {
      const mealService = userOrder && selectServiceOfMeal(getState(), page, userOrder.meal);
      if (!mealService || selectHasUnsavedOrder(getState(), page)) return;
      const names = boxes.map(({ name }) => name);
      const oldQuantity = userOrder.quantity;
      const itemOrder = { ...userOrder, names, oldQuantity, quantity: names.length };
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
    onNameChange: (index: number) => (name: string) =>
      setBoxes((current) => current.map((box, place) => (place === index ? { ...box, name } : box))),
    onNameDelete: (index: number) => () =>
      setBoxes((current) => current.filter((_, place) => place !== index)),
  };
}
