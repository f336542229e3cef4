import { useIsFocused } from '@react-navigation/core';

import { API_TIMEOUT_DEFAULT_MESSAGE_CALENDAR } from '../../constants';
import { useCalendarLinkReplay } from '../../focus/pendingLink';
import { UNKNOWN_LOCATION_MESSAGE, useProductScreen } from '../../focus/useProductScreen';
import { useSetUp } from '../../focus/useSetUp';
import { selectLocation } from '../../state/app/header';
import { useUserProductContextData } from '../../state/app/productHooks';
import { setPantrioInterval, setSelectedInterval } from '../../state/pantrio/calendar/calendarOperations';
import { setShouldScrollToMeal, setWeekAndDaySelected } from '../../state/pantrio/calendar/mealListSlice';
import { setupPantrioCalendar } from '../../state/pantrio/order/orderLoading';
import { selectCalendarState } from '../../state/pantrio/pantrioSelectors';
import { type LegacyDispatch, useLegacyDispatch, useLegacySelector } from '../../state/store';
import { generatePantrioUpcomingInterval, isUpcomingInterval } from '../intervals';
import { useCalendarAnalytics } from './useCalendarAnalytics';
import { useFindMyOrder } from './useFindMyOrder';

interface Interval {
  start: string;
  end: string;
}

export function usePantrioCalendarState() {
  const dispatch = useLegacyDispatch();
  const track = useCalendarAnalytics();
  const isFocused = useIsFocused();
  const { forgetUnknownLocation, isLocationUnknown, isReady, linkCount, locationId } =
    useProductScreen('pantrio');
  const replayPendingLink = useCalendarLinkReplay('pantrio');
  const profile = useUserProductContextData('pantrio');
  const hasFailed = useLegacySelector((state) => selectCalendarState(state).hasFailed);
  const hasMeals = useLegacySelector((state) => selectCalendarState(state).meals.length > 0);
  const locationsLeft = useLegacySelector((state) => selectCalendarState(state).locationsLeft);
  const selectedInterval = useLegacySelector((state) => selectCalendarState(state).selectedInterval);
  const isGuestLocation = useLegacySelector((state) => selectLocation(state, 'pantrio')?.is_guest);

  const load = (interval: Interval) => {
    dispatch(setWeekAndDaySelected());
    // The store notes the failure.
    return dispatch(setPantrioInterval(interval)).catch(() => false);
  };

  const setUp = async () => {
    void dispatch(setupPantrioCalendar({ query: {} }));
    dispatch(setShouldScrollToMeal(true));
    await load(generatePantrioUpcomingInterval());
    await replayPendingLink();
  };
  const reload = (dispatchInBackground: LegacyDispatch) => {
    const { start, end } = selectedInterval;
    // The store notes the failure.
    if (start && end)
      dispatchInBackground(setSelectedInterval({ start, end, skipFilterReset: true })).catch(() => undefined);
  };
  useSetUp(isReady, [locationId, locationsLeft, linkCount, profile], setUp, {
    hasFailed,
    reload,
  });
  // Called after the set-up, so that the store doesn't still show the meals of an earlier visit as loaded.
  useFindMyOrder(isReady);

  const failure = hasFailed && !hasMeals ? API_TIMEOUT_DEFAULT_MESSAGE_CALENDAR : null;
  return {
    errorMessage: isLocationUnknown ? UNKNOWN_LOCATION_MESSAGE : failure,
    isFocused,
    isGuestLocation,
    selectedInterval,
    handlePicker: (interval: Interval) => {
      track('calendarDateRangeChanged');
      // Don't scroll in a past month, because its focused meal is the last one.
      dispatch(setShouldScrollToMeal(isUpcomingInterval(interval)));
      void load(interval);
    },
    setUpCalendar: () => {
      const { start, end } = selectedInterval;
      // When the error is cleared, the set-up runs by itself.
      if (isLocationUnknown) forgetUnknownLocation();
      else if (start && end) void load({ start, end });
    },
  };
}
