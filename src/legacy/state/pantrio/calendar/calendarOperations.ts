import { nanoid } from '@reduxjs/toolkit';

import { selectLocation } from '../../app/header';
import { selectCookies, selectProductRecord } from '../../app/user';
import type { LegacyThunk } from '../../store';
import {
  getDailySubsidy,
  getMeals,
  getMealServicesOrders,
  getUserOrders,
  getWeeklySubsidy,
  type OfLocation,
} from '../pantrioApi';
import type { PantrioCalendarState } from '../pantrioCalendarReducer';
import type { OrdersByMealId } from '../pantrioRecords';
import { selectCalendarState } from '../pantrioSelectors';
import { addOptionNumberToMeals } from '../rules/mealLists';
import { intervalSelected, loadFailed, loadStarted, loadSucceeded, setFilters } from './mealListSlice';

export const loadMeals = async (request: OfLocation) => addOptionNumberToMeals(await getMeals(request));

async function loadOrders(request: OfLocation): Promise<OrdersByMealId> {
  const ordersByMealId: OrdersByMealId = {};
  for (const line of await getUserOrders(request)) (ordersByMealId[line.mealId] ??= []).push(line);
  return ordersByMealId;
}

type Decorations = Pick<
  PantrioCalendarState,
  'mealServicesOrders' | 'subsidyAmountUsedDaily' | 'subsidyAmountsUsedWeekly'
>;

const NO_DECORATIONS: Decorations = {
  mealServicesOrders: {},
  subsidyAmountUsedDaily: {},
  subsidyAmountsUsedWeekly: {},
};

/**
 * Loads the meals and their additional data. If one of the additional requests fails, the fallback is used, because the
 * calendar works without it.
 */
async function loadInterval(request: OfLocation & { companyId: number }, fallback: Decorations) {
  const [meals, ordersByMealId, subsidyAmountsUsedWeekly, subsidyAmountUsedDaily, mealServicesOrders] =
    await Promise.all([
      loadMeals(request),
      loadOrders(request),
      getWeeklySubsidy(request).catch(() => fallback.subsidyAmountsUsedWeekly),
      getDailySubsidy(request).catch(() => fallback.subsidyAmountUsedDaily),
      getMealServicesOrders(request).catch(() => fallback.mealServicesOrders),
    ]);
  return { meals, mealServicesOrders, ordersByMealId, subsidyAmountsUsedWeekly, subsidyAmountUsedDaily };
}

/**
 * Loads the selected interval for the selected location. Resolves to true if it has stored the answer. If a newer load
 * has replaced this one, it resolves to false, even after a failure. In the background, the old meals and the filters
 * stay.
 */
export const loadData =
  ({ skipFilterReset = false } = {}): LegacyThunk<Promise<boolean>> =>
  async (dispatch, getState, isInBackground = false) => {
    const state = getState();
    const { meals, selectedInterval } = selectCalendarState(state);
    const { start, end } = selectedInterval;
    const locationId = selectLocation(state, 'pantrio')?.id;
    const companyId = selectProductRecord(state, 'pantrio')?.company.id;
    if (!start || !end || locationId === undefined || companyId === undefined) return false;

    const loadId = nanoid();
    const isLatest = () => selectCalendarState(getState()).loadId === loadId;
    dispatch(loadStarted({ isInBackground, loadId, locationId, skipFilterReset }));
    const requests = new AbortController();
    try {
      const cookies = selectCookies(state);
      const data = await loadInterval(
        { companyAddressId: locationId, companyId, cookies, end, signal: requests.signal, start },
        isInBackground && meals.length > 0 ? selectCalendarState(state) : NO_DECORATIONS,
      );
      if (!isLatest()) return false;
      dispatch(loadSucceeded(data));
      return true;
    } catch (error) {
      // Cancel the other requests. Without a network, the long list would go on for minutes, and the next load waits
      // for running requests.
      requests.abort();
      if (!isLatest()) return false;
      dispatch(loadFailed());
      throw error;
    }
  };

interface Interval {
  start: string;
  end: string;
}

export const setSelectedInterval =
  ({
    start,
    end,
    skipFilterReset,
  }: Interval & { skipFilterReset?: boolean }): LegacyThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch(intervalSelected({ start, end }));
    return dispatch(loadData({ skipFilterReset }));
  };

/** A new interval always begins without filters. */
export const setPantrioInterval = ({ start, end }: Interval) => setSelectedInterval({ start, end });

export const setPantrioFilter = setFilters;
