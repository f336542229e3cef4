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

/** Without the weekly limits and the reasons the meal can still be ordered and rated, so null stands for a failure. */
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
  // The meal's own failure says the most, and may come after another.
  return parts.catch(() => meal.then(() => parts));
}

/** A meal that a link opened may be missing in the calendar. Its day's meals then tell which option it is. */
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

/** For a meal that takes orders, which it also does without the hint at the buffet: a failure only leaves that out. */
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

/** An edited order keeps its footer, which says when it is too late, as in `followDeadlines`. */
function toOpenMeal(state: LegacyState, meal: PantrioMeal, order: PantrioOrderLine[], isEdited: boolean) {
  const { isDelivered, isLocked, isOpenForOrders } = getMealLockAndDeliveryFlags({ meal });
  const { meal: shown } = selectOrderModal(state);
  const phase =
    isEdited && shown?.isOpenForOrders
      ? { isDelivered: shown.isDelivered, isLocked: !isOpenForOrders, isOpenForOrders: true }
      : // A dish's page may still be open when the meal is served.
        { isDelivered, isLocked: isLocked || (isDelivered && !isOpenForOrders), isOpenForOrders };
  const pantrioShowPricesFullyLoaded = selectLocation(state, 'pantrio')?.pantrio_show_prices_fully_loaded;
  const openMeal = { ...meal, ...phase, pantrioShowPricesFullyLoaded };
  return keepItemPlaces(formatAndSortMealItems({ meal: openMeal, order }), shown);
}

/** Everything that the modal shows of a meal. Of one that is open, what the user has chosen, typed or picked stays. */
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
  // This answer may be older than an order that is being saved.
  const order = held.isSaving ? (held.order ?? []) : stored;
  // Changes whose save got no answer may have arrived: they are unsaved only while they would change what is stored.
  const merged = selectDidOrderChange(state) ? mergeStoredOrder(order, held) : order;
  const isEdited = !isSameOrder(order, merged);
  const ownFeedback = findOwnFeedback(meal.teamFeedback, selectProductRecord(state, 'pantrio')?.id);
  const isInRatingState = meal.isDelivered && (!meal.isOpenForLastMinOrders || order.length > 0);
  // Only while last-minute orders are taken does the page offer the way back.
  const isViewKept = meal.isOpenForLastMinOrders && held.meal?.isDelivered === meal.isDelivered;
  return {
    cateringHybridMealWarningModal: {
      isVisible: held.meal ? held.cateringHybridMealWarningModal.isVisible : !!hybridMeal,
      meal: hybridMeal,
    },
    guestRemainingBudget: getGuestBudget(state, meal),
    inProgressOrder: isEdited ? merged : order,
    isGuestView: !!selectLocation(state, 'pantrio')?.is_guest,
    // A menu that is served beside changes turns into ratings when they are saved or dropped.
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

/** Of a meal that is open, everything stays meanwhile. A load that a newer one has replaced changes nothing. */
const loadMeal =
  (mealId: number, isOpen: boolean): LegacyThunk =>
  async (dispatch, getState, isInBackground) => {
    const loadId = nanoid();
    const isLatest = () => selectOrderModal(getState()).loadId === loadId;
    const locationId = selectLocation(getState(), 'pantrio')?.id ?? null;
    // Until it fails itself, coming back from a dish must not begin another load.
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
      // The calendar may still offer it. In the background all screens are catching up already.
      if (isGone && !isInBackground) catchUp('a meal is no longer there');
      throw error;
    }
    const { meal, order, orderTotalBreakdown, totalsLoadId } = selectOrderModal(getState());
    const { ordersByMealId } = selectCalendarState(getState());
    if (isOpen) dispatch(setOrders({ ...ordersByMealId, [mealId]: order ?? [] }));
    // An edited order can't be placed while its totals load, which takes long on a slow line.
    const areTotalsKnown =
      selectDidOrderChange(getState()) &&
      !orderTotalBreakdown.busy &&
      bill === describeBill(selectOrderModal(getState()));
    const canOrder = meal?.isOpenForOrders && meal.userSubsidyInformation?.canOrderInMeal;
    if (canOrder && totalsLoadId !== null && !areTotalsKnown) await dispatch(loadOrderTotalBreakdown());
  };

/** Loads the open meal again, and rejects when that fails. What the user is editing, typing or looking at stays. */
export const loadMealDetail =
  ({ mealId }: OfMeal): LegacyThunk =>
  async (dispatch, getState) => {
    const open = selectOrderModal(getState());
    if (open.mealId === mealId && !open.busy) await dispatch(loadMeal(mealId, true));
  };

/** Opens a meal, and rejects when it can't be loaded. In the background one that is open stays meanwhile. */
export const setUpOrderModal =
  ({ mealId }: OfMeal): LegacyThunk =>
  (dispatch, getState, isInBackground) =>
    isInBackground && selectOrderModal(getState()).mealId === mealId
      ? dispatch(loadMealDetail({ mealId }))
      : dispatch(loadMeal(mealId, false));

/** Loads the open meal from scratch: edits go. */
export const refreshOrderModal =
  ({ mealId }: OfMeal): LegacyThunk =>
  (dispatch, getState) => {
    const { isEventTracked } = selectOrderModal(getState());
    dispatch(resetOrderModal());
    const loading = dispatch(setUpOrderModal({ mealId }));
    dispatch(changeOrderModal({ isEventTracked }));
    return loading;
  };

/** Opens the meal of a route with the user's ratings of it. Without a meal it closes the one that is open. */
export const setupPantrioCalendar =
  ({ query }: { query: { meal?: number | string | null } }): LegacyThunk =>
  async (dispatch, getState) => {
    // The outcome of an earlier save isn't this meal's.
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
 * Lets the open meal follow its deadlines, because an edited order keeps it from loading. Its footer stays, and says
 * when it is too late.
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
