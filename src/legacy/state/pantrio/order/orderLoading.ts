import { nanoid } from '@reduxjs/toolkit';

import { catchUp } from '@/core/http/catchUp';
import { byString, sortPure } from '@/core/values/comparators';
import { snakeToCamel } from '@/core/values/keyCase';
import { add_app_error } from '../../app/appErrors';
import { selectLocation } from '../../app/header';
import { selectCookies, selectProductRecord } from '../../app/user';
import { get_meal_detail } from '../../catering/cateringApi';
import { get_meal_feedback_reasons } from '../../feedback/mealFeedbackApi';
import {
  findOwnFeedback,
  generate_initial_meal_feedback_form,
  renewMealFeedbackForm,
} from '../../feedback/mealFeedbackForm';
import { set_current_session_ratings } from '../../ratings/ratingsOperations';
import type { LegacyState, LegacyThunk } from '../../store';
import { loadMeals } from '../calendar/calendarOperations';
import { setOrders } from '../calendar/mealListSlice';
import { getMeal, getMealOrder, getSubsidyAmountsUsed, getWeeklyMealLimits, isMealGone } from '../pantrioApi';
import type { PantrioMeal, PantrioOrderLine } from '../pantrioRecords';
import {
  selectCalendarMeals,
  selectCalendarState,
  selectDidOrderChange,
  selectOrderConflictModalState,
  selectOrderModal,
} from '../pantrioSelectors';
import { formatAndSortMealItems, keepItemPlaces } from '../rules/mealItems';
import { findMealInMealArray } from '../rules/mealLists';
import { getMealLockAndDeliveryFlags } from '../rules/mealTimeline';
import { isSameOrder, mergeStoredOrder } from '../rules/orderLines';
import {
  changeOrderModal,
  closeOrderSavedNotification,
  GONE_MEAL,
  type HybridCateringMeal,
  openOrderModal,
  type PantrioOrderModal,
  resetOrderModal,
  setOrderConflictModalState,
} from './orderModalSlice';
import { loadOrderTotalBreakdown } from './orderTotals';

interface OfMeal {
  mealId: number;
}

/**
 * Loads all data of a meal. Weekly limits and feedback reasons are null if they fail, because the meal can be ordered
 * and rated without them.
 */
function loadMealParts(state: LegacyState, mealId: number) {
  const request = { cookies: selectCookies(state), mealId };
  const orNull = () => null;
  const meal = getMeal(request);
  const parts = Promise.all([
    meal,
    getMealOrder(request),
    getWeeklyMealLimits(request).catch(orNull),
    getSubsidyAmountsUsed(request),
    selectOrderModal(state).mealFeedbackReasons ?? get_meal_feedback_reasons({ user: request }).catch(orNull),
  ]);
  // If several requests fail, throw the error of the meal itself, because it says the most.
  return parts.catch(() => meal.then(() => parts));
}

/**
 * After a link, the calendar may not contain the meal. Then load all meals of its day to find out its option number.
 */
async function loadMealOptionNumber(state: LegacyState, meal: PantrioMeal): Promise<number | null> {
  const known = meal.optionNumber ?? selectOrderModal(state).meal?.optionNumber;
  if (known != null) return known;
  const findIn = (meals: PantrioMeal[]) => findMealInMealArray({ mealId: meal.id, meals });
  const listed = findIn(selectCalendarMeals(state));
  const companyAddressId = selectLocation(state, 'pantrio')?.id;
  if (listed || companyAddressId === undefined) return listed?.optionNumber ?? null;
  const day = { end: meal.mealDate, start: meal.mealDate };
  return loadMeals({ ...day, companyAddressId, cookies: selectCookies(state) }).then(
    (meals) => findIn(meals)?.optionNumber ?? null,
    // The meal opens without its number.
    () => null,
  );
}

/**
 * Loads the buffet of the same meal service, for the warning about it. If that fails, the meal can be ordered without
 * the warning.
 */
async function loadHybridMeal(state: LegacyState, { hybridOrderId: id, isOpenForOrders }: PantrioMeal) {
  if (!id || !isOpenForOrders) return null;
  const loading = get_meal_detail({ meal: { id }, user: { cookies: selectCookies(state) } });
  return loading.then(snakeToCamel<HybridCateringMeal>, () => null);
}

function getGuestBudget(state: LegacyState, { mealType }: PantrioMeal): number {
  const limits = selectProductRecord(state, 'pantrio')?.company.guest_meal_service_limits;
  return (
    limits?.find((limit) => limit.meal_type?.toLowerCase() === mealType.toLowerCase())?.max_budget_cents ?? 0
  );
}

/**
 * If the order has unsaved changes, the meal stays open, so that its footer can say when it is too late: see
 * `followDeadlines`.
 */
function toOpenMeal(state: LegacyState, meal: PantrioMeal, order: PantrioOrderLine[], isEdited: boolean) {
  const { isDelivered, isLocked, isOpenForOrders } = getMealLockAndDeliveryFlags({ meal });
  const { meal: shown } = selectOrderModal(state);
  const phase =
    isEdited && shown?.isOpenForOrders
      ? { isDelivered: shown.isDelivered, isLocked: !isOpenForOrders, isOpenForOrders: true }
      : // The dish's page may still be open when the meal is delivered, so lock it.
        { isDelivered, isLocked: isLocked || (isDelivered && !isOpenForOrders), isOpenForOrders };
  const pantrioShowPricesFullyLoaded = selectLocation(state, 'pantrio')?.pantrio_show_prices_fully_loaded;
  const openMeal = { ...meal, ...phase, pantrioShowPricesFullyLoaded };
  return keepItemPlaces(formatAndSortMealItems({ meal: openMeal, order }), shown);
}

/** Loads all data of a meal. If the meal is already open, the user's changes, texts and choices stay. */
async function loadOrderModalData(
  getState: () => LegacyState,
  mealId: number,
): Promise<Partial<PantrioOrderModal>> {
  const [meal, stored, weeklyMealLimits, subsidyUsed, mealFeedbackReasons] = await loadMealParts(
    getState(),
    mealId,
  );
  const [optionNumber, hybridMeal] = await Promise.all([
    loadMealOptionNumber(getState(), meal),
    loadHybridMeal(getState(), meal),
  ]);
  const state = getState();
  const held = selectOrderModal(state);
  // During a save, this answer may still be the old order.
  const order = held.isSaving ? (held.order ?? []) : stored;
  // A save without an answer may have succeeded. So only the changes that the stored order lacks are still unsaved.
  const merged = selectDidOrderChange(state) ? mergeStoredOrder(order, held) : order;
  const isEdited = !isSameOrder(order, merged);
  const ownFeedback = findOwnFeedback(meal.teamFeedback, selectProductRecord(state, 'pantrio')?.id);
  const isInRatingState = meal.isDelivered && (!meal.isOpenForLastMinOrders || order.length > 0);
  // The user can switch between rating and ordering only while last-minute orders are possible. So keep their choice
  // only then.
  const isViewKept = meal.isOpenForLastMinOrders && held.meal?.isDelivered === meal.isDelivered;
  return {
    cateringHybridMealWarningModal: {
      isVisible: held.meal ? held.cateringHybridMealWarningModal.isVisible : !!hybridMeal,
      meal: hybridMeal,
    },
    guestRemainingBudget: getGuestBudget(state, meal),
    inProgressOrder: isEdited ? merged : order,
    isGuestView: !!selectLocation(state, 'pantrio')?.is_guest,
    // With unsaved changes, the menu stays. The meal loads again once they are saved or dropped, and may then show the
    // ratings.
    isLoadDue: isEdited,
    isModalInRatingState: isEdited || isViewKept ? held.isModalInRatingState : isInRatingState,
    meal: toOpenMeal(state, { ...meal, optionNumber }, merged, isEdited),
    mealFeedbackForm: held.mealFeedbackForm
      ? renewMealFeedbackForm(held.mealFeedbackForm, ownFeedback)
      : generate_initial_meal_feedback_form(ownFeedback),
    mealFeedbackReasons,
    order,
    removedNames: isEdited ? held.removedNames : {},
    subsidyRule: { ...meal.userSubsidyInformation, ...subsidyUsed },
    weeklyMealLimits: weeklyMealLimits ?? held.weeklyMealLimits,
  };
}

/** What the totals depend on. */
function describeBill({ inProgressOrder, meal, subsidyRule }: PantrioOrderModal): string {
  const lines = inProgressOrder.map(({ itemId, quantity }) =>
    JSON.stringify([itemId, quantity, meal?.items.find(({ id }) => id === itemId)?.price]),
  );
  return JSON.stringify([subsidyRule, sortPure(lines, byString)]);
}

/** A meal that `isOpen` stays on the screen meanwhile. If a newer load has started, this one changes nothing. */
const loadMeal =
  (mealId: number, isOpen: boolean): LegacyThunk =>
  async (dispatch, getState) => {
    const loadId = nanoid();
    const isLatest = () => selectOrderModal(getState()).loadId === loadId;
    const locationId = selectLocation(getState(), 'pantrio')?.id ?? null;
    // As long as this load hasn't failed, returning from a dish's page must not start another one.
    const renewal = { isLoadDue: !selectOrderModal(getState()).meal, loadId };
    dispatch(isOpen ? changeOrderModal(renewal) : openOrderModal({ loadId, locationId, mealId }));
    let bill: string;
    try {
      const data = await loadOrderModalData(getState, mealId);
      if (!isLatest()) return;
      bill = describeBill(selectOrderModal(getState()));
      dispatch(changeOrderModal({ ...data, busy: false }));
    } catch (error) {
      if (!isLatest()) return;
      void dispatch(add_app_error(error));
      const isGone = isMealGone(error, mealId) && !selectDidOrderChange(getState());
      dispatch(changeOrderModal({ busy: false, isLoadDue: true, ...(isGone && GONE_MEAL) }));
      // The calendar may still show this meal, so load it again. An open meal usually loads together with all screens.
      if (isGone && !isOpen) catchUp('a meal is no longer there');
      throw error;
    }
    const { meal, order, orderTotalBreakdown, visible } = selectOrderModal(getState());
    const { ordersByMealId } = selectCalendarState(getState());
    if (isOpen) dispatch(setOrders({ ...ordersByMealId, [mealId]: order ?? [] }));
    // An edited order can't be placed while its totals load, which takes long on a slow line.
    const areTotalsKnown =
      selectDidOrderChange(getState()) &&
      !orderTotalBreakdown.busy &&
      bill === describeBill(selectOrderModal(getState()));
    const canOrder = meal?.isOpenForOrders && meal.userSubsidyInformation?.canOrderInMeal;
    if (canOrder && visible && !areTotalsKnown) await dispatch(loadOrderTotalBreakdown());
  };

/** Loads the open meal again. Rejects if that fails. The user's changes, texts and view stay. */
export const loadMealDetail =
  ({ mealId }: OfMeal): LegacyThunk =>
  async (dispatch, getState) => {
    const open = selectOrderModal(getState());
    if (open.mealId === mealId && !open.busy) await dispatch(loadMeal(mealId, true));
  };

/** Opens a meal. Rejects if it can't be loaded. */
export const setUpOrderModal = ({ mealId }: OfMeal) => loadMeal(mealId, false);

/** Loads the open meal from the start. The user's changes are lost. */
export const refreshOrderModal =
  ({ mealId }: OfMeal): LegacyThunk =>
  (dispatch, getState) => {
    const { isEventTracked } = selectOrderModal(getState());
    dispatch(resetOrderModal());
    const loading = dispatch(setUpOrderModal({ mealId }));
    dispatch(changeOrderModal({ isEventTracked }));
    return loading;
  };

/** Opens a meal together with the user's ratings. Without a meal, closes the open one. */
export const setupPantrioCalendar =
  ({ query }: { query: { meal?: number | string | null } }): LegacyThunk =>
  async (dispatch, getState) => {
    // The notice about the last save may belong to another meal.
    dispatch(closeOrderSavedNotification());
    if (selectOrderConflictModalState(getState()).isVisible)
      dispatch(setOrderConflictModalState({ isVisible: false }));

    const mealId = Number(query.meal);
    if (!mealId) {
      dispatch(resetOrderModal());
      return;
    }
    await Promise.all([
      dispatch(setUpOrderModal({ mealId })),
      dispatch(set_current_session_ratings({ meal_id: mealId, product: 'pantrio' })),
    ]);
  };

/**
 * Updates the open meal when a deadline passes. An order with unsaved changes keeps the meal from loading again, but
 * its footer must say when it is too late.
 */
export const followDeadlines =
  (now: number): LegacyThunk<void> =>
  (dispatch, getState) => {
    const { meal } = selectOrderModal(getState());
    if (!meal?.isOpenForOrders) return;
    const { isOpenForLastMinOrders, isOpenForOrders } = getMealLockAndDeliveryFlags({ meal, now });
    if (isOpenForLastMinOrders === meal.isOpenForLastMinOrders && isOpenForOrders === !meal.isLocked) return;
    dispatch(changeOrderModal({ meal: { ...meal, isLocked: !isOpenForOrders, isOpenForLastMinOrders } }));
  };
