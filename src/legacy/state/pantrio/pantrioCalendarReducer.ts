/*
 * Merges the results of six slice reducers into one calendar state. The list reducer receives the
 * whole state and its result is spread at the top level, while each of the other five receives and
 * returns only the part under its own key. Every action passes through all six, and the previous
 * object is returned when none of them changed anything.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { shallowEqual } from 'react-redux';

import { mealListReducer, type MealListState } from './calendar/mealListSlice';
import { myOrdersReducer, type MyOrdersModalState } from './calendar/myOrdersSlice';
import { pickupCodesReducer, type PickupCodesModalState } from './calendar/pickupCodesSlice';
import {
  orderConflictModalReducer,
  orderModalReducer,
  orderSavedNotificationReducer,
  type LegacyOrderConflictModalState,
  type OrderSavedNotification,
  type PantrioOrderModal,
} from './order/orderModalSlice';

export interface PantrioCalendarState extends MealListState {
  myOrdersModal: MyOrdersModalState;
  orderConflictModal: LegacyOrderConflictModalState;
  orderModal: PantrioOrderModal;
  orderSavedNotification: OrderSavedNotification;
  pickupCodesModal: PickupCodesModalState;
}

/** Not `combineReducers`, because the list's fields are at the top level, beside the other slices. */
export function pantrioCalendarReducer(
  state: PantrioCalendarState | undefined,
  action: UnknownAction,
): PantrioCalendarState {
  // The spread comes first, so the five results below win over any field of the same name that the
  // list reducer passes through.
  const next = {
    ...mealListReducer(state, action),
    myOrdersModal: myOrdersReducer(state?.myOrdersModal, action),
    orderConflictModal: orderConflictModalReducer(state?.orderConflictModal, action),
    orderModal: orderModalReducer(state?.orderModal, action),
    orderSavedNotification: orderSavedNotificationReducer(state?.orderSavedNotification, action),
    pickupCodesModal: pickupCodesReducer(state?.pickupCodesModal, action),
  };
  // A new object is built for every action, so without this comparison an unrelated action would
  // also change the reference.
  return state && shallowEqual(state, next) ? state : next;
}
