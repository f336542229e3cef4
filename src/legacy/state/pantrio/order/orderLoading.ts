import { nanoid } from '@reduxjs/toolkit';

import { isBackgroundLoad } from '@/core/http/backgroundLoads';
import { catchUp } from '@/core/http/catchUp';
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
  if (meal.optionNumber != null) return meal.optionNumber;
  const findIn = (meals: PantrioMeal[]) => findMealInMealArray({ mealId: meal.id, meals });
  const listed = findIn(selectCalendarMeals(state));
  const companyAddressId = selectLocation(state, 'pantrio')?.id;
  if (listed || companyAddressId === undefined) return listed?.optionNumber ?? null;
  const day = { end: meal.mealDate, start: meal.mealDate };
  return loadMeals({ ...day, companyAddressId, cookies: selectCookies(state) }).then(
    (meals) => findIn(meals)?.optionNumber ?? null,
    // The meal opens without its number, and an open one keeps it.
    () => selectOrderModal(state).meal?.optionNumber ?? null,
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

function toOpenMeal(state: LegacyState, meal: PantrioMeal, order: PantrioOrderLine[]): PantrioMeal {
  const { isDelivered, isLocked, isOpenForOrders } = getMealLockAndDeliveryFlags({ meal });
  // An edited order keeps its footer, which says when it is too late, as in `followDeadlines`.
  const isKeptOpen = !!selectOrderModal(state).meal?.isOpenForOrders && selectDidOrderChange(state);
  const phase = isKeptOpen
    ? { isLocked: !isOpenForOrders, isOpenForOrders: true }
    : // A dish's page may still be open when the meal is served.
      { isLocked: isLocked || (isDelivered && !isOpenForOrders), isOpenForOrders };
  const pantrioShowPricesFullyLoaded = selectLocation(state, 'pantrio')?.pantrio_show_prices_fully_loaded;
  return formatAndSortMealItems({
    meal: { ...meal, ...phase, isDelivered, pantrioShowPricesFullyLoaded },
    order,
  });
}

/** Everything that the modal shows of a meal. Of one that is open, what the user has chosen or typed stays. */
async function loadOrderModalData(
  getState: () => LegacyState,
  mealId: number,
): Promise<Partial<PantrioOrderModal>> {
  const [meal, order, weeklyMealLimits, subsidyUsed, mealFeedbackReasons] = await loadMealParts(
    getState(),
    mealId,
  );
  if (selectOrderModal(getState()).mealId !== mealId) return {};
  const [optionNumber, hybridMeal] = await Promise.all([
    loadMealOptionNumber(getState(), meal),
    loadHybridMeal(getState(), meal),
  ]);
  const state = getState();
  const ownFeedback = findOwnFeedback(meal.teamFeedback, selectProductRecord(state, 'pantrio')?.id);
  const held = selectOrderModal(state);
  const openMeal = toOpenMeal(state, { ...meal, optionNumber }, order);
  const isInRatingState = meal.isDelivered && (!meal.isOpenForLastMinOrders || order.length > 0);
  // Only while last-minute orders are taken does the page offer the way back.
  const isViewKept = meal.isOpenForLastMinOrders && held.meal?.isDelivered === meal.isDelivered;
  return {
    cateringHybridMealWarningModal: {
      isVisible: held.meal ? held.cateringHybridMealWarningModal.isVisible : !!hybridMeal,
      meal: hybridMeal,
    },
    guestRemainingBudget: getGuestBudget(state, meal),
    inProgressOrder: order,
    isGuestView: !!selectLocation(state, 'pantrio')?.is_guest,
    isModalInRatingState: isViewKept ? held.isModalInRatingState : isInRatingState,
    meal: keepItemPlaces(openMeal, held.meal),
    mealFeedbackForm: held.mealFeedbackForm
      ? renewMealFeedbackForm(held.mealFeedbackForm, ownFeedback)
      : generate_initial_meal_feedback_form(ownFeedback),
    mealFeedbackReasons,
    order,
    removedNames: {},
    subsidyRule: { ...meal.userSubsidyInformation, ...subsidyUsed },
    weeklyMealLimits: weeklyMealLimits ?? held.weeklyMealLimits,
  };
}

/** Only for a meal that takes orders, and while its screen is there. */
const renewTotals: LegacyThunk = async (dispatch, getState) => {
  const { meal, totalsLoadId } = selectOrderModal(getState());
  const canOrder = meal?.isOpenForOrders && meal.userSubsidyInformation?.canOrderInMeal;
  if (canOrder && totalsLoadId !== null) await dispatch(loadOrderTotalBreakdown());
};

/**
 * Opens a meal, and rejects when it can't be loaded. A load that a newer one has replaced changes nothing and resolves,
 * also when it fails. In the background an open meal stays until the answer has come, and with an order that the user
 * has begun to change meanwhile. Without such changes it goes when the services no longer have it.
 */
export const setUpOrderModal =
  ({ mealId }: OfMeal): LegacyThunk =>
  async (dispatch, getState) => {
    const loadId = nanoid();
    const isLatest = () => selectOrderModal(getState()).loadId === loadId;
    const held = selectOrderModal(getState());
    const isInBackground = isBackgroundLoad(dispatch) && held.mealId === mealId;
    // Whoever comes back to a meal that has failed is loading it already.
    if (isInBackground && held.busy) return;
    const locationId = selectLocation(getState(), 'pantrio')?.id ?? null;
    // Until it fails itself, coming back from a dish must not begin another load.
    const renewal = { isLoadDue: !held.meal, loadId };
    dispatch(isInBackground ? changeOrderModal(renewal) : openOrderModal({ loadId, locationId, mealId }));
    try {
      const data = await loadOrderModalData(getState, mealId);
      if (!isLatest()) return;
      // A meal that is being changed counts as not loaded, and is loaded when the changes are saved or dropped.
      const isChanged = selectDidOrderChange(getState());
      dispatch(
        changeOrderModal(isChanged ? { isLoadDue: true } : { ...data, busy: false, isLoadDue: false }),
      );
      if (isChanged) return;
    } catch (error) {
      if (!isLatest()) return;
      void dispatch(add_app_error(error));
      const isGone = isMealGone(error, mealId) && !selectDidOrderChange(getState());
      dispatch(changeOrderModal({ busy: false, isLoadDue: true, ...(isGone && GONE_MEAL) }));
      // The calendar may still offer it. In the background all screens are catching up already.
      if (isGone && !isBackgroundLoad(dispatch)) catchUp('a meal is no longer there');
      throw error;
    }
    await dispatch(renewTotals);
  };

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
 * Loads the open meal again beside what the user is editing, typing or looking at, which stays. The whole meal follows when
 * it is next in sight without changes.
 */
export const loadMealDetail =
  ({ mealId }: OfMeal): LegacyThunk =>
  async (dispatch, getState) => {
    if (selectOrderModal(getState()).meal?.id !== mealId) return;
    const loadId = nanoid();
    dispatch(changeOrderModal({ isLoadDue: true, loadId }));
    const [loaded, stored, weeklyMealLimits, subsidyUsed, mealFeedbackReasons] = await loadMealParts(
      getState(),
      mealId,
    );
    const open = selectOrderModal(getState());
    if (open.loadId !== loadId) return;
    const { meal: shown } = open;
    // This answer may be older than an order that is being saved.
    const order = open.isSaving ? (open.order ?? []) : stored;
    // Changes whose save got no answer may have arrived: they are unsaved only while they would change what is stored.
    const merged = selectDidOrderChange(getState()) ? mergeStoredOrder(order, open) : order;
    const isEdited = !isSameOrder(order, merged);
    const inProgressOrder = isEdited ? merged : order;
    const meal = keepItemPlaces(toOpenMeal(getState(), { ...shown, ...loaded }, inProgressOrder), shown);
    dispatch(
      changeOrderModal({
        inProgressOrder,
        // Only with the whole load does a served menu turn into ratings.
        meal: { ...meal, isDelivered: !!shown?.isDelivered },
        mealFeedbackReasons,
        order,
        removedNames: isEdited ? open.removedNames : {},
        subsidyRule: { ...loaded.userSubsidyInformation, ...subsidyUsed },
        weeklyMealLimits: weeklyMealLimits ?? open.weeklyMealLimits,
      }),
    );
    dispatch(setOrders({ ...selectCalendarState(getState()).ordersByMealId, [mealId]: order }));
    void dispatch(renewTotals);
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
