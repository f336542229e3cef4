/*
 * Connects the catering calendar to the store: it reads the interval, the meals and the flags, and
 * returns the actions of the screen. Setup is keyed by location and link count; it selects the
 * upcoming interval, loads its meals and replays a pending link. Later changes of the interval go
 * through the store as well, so the screen keeps no copy.
 */
import { navigate } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { useCalendarLinkReplay } from '../../focus/pendingLink';
import { useProductScreen } from '../../focus/useProductScreen';
import { useSetUp } from '../../focus/useSetUp';
import { load_meals, setCateringInterval, setupCateringCalendar } from '../../state/catering/cateringLoading';
import {
  intervalSelected,
  selectCateringCalendar,
  set_should_scroll_to_meal,
} from '../../state/catering/cateringSlice';
import { type LegacyDispatch, useLegacyDispatch, useLegacySelector } from '../../state/store';
import { generateCateringUpcomingInterval } from '../intervals';
import { useFindMyOrder } from './useFindMyOrder';

/**
 * The interval is stored first, because `load_meals` gets no arguments and must find it in the
 * store. If a bound is missing, the stored interval stays.
 */
function load(dispatch: LegacyDispatch, { start, end }: { start: string | null; end: string | null }) {
  if (start && end) dispatch(intervalSelected({ start, end }));
  void dispatch(load_meals());
}

export function useCateringCalendarState() {
  const dispatch = useLegacyDispatch();
  const track = useTrackAnalytics();
  const { isReady, locationId, linkCount, isLocationUnknown } = useProductScreen('catering');
  const replayLink = useCalendarLinkReplay('catering');
  const userId = useLegacySelector((state) => state.dashboard.APP.user.id);
  const selectedInterval = useLegacySelector((state) => selectCateringCalendar(state).selected_interval);
  const hasFailed = useLegacySelector((state) => selectCateringCalendar(state).hasFailed);
  const shouldScrollToMeal = useLegacySelector(
    (state) => selectCateringCalendar(state).should_scroll_to_meal,
  );
  const meals = useLegacySelector((state) => {
    // Meals of another location count as not loaded, so after a change of office the former
    // office's meals don't show. Returning the held array itself keeps the result stable between
    // renders.
    const held = selectCateringCalendar(state).meals;
    return held && held.location === locationId ? held.data : null;
  });

  // Turns the marking of the focused meal's day on again, which `handlePicker` turns off.
  const showUpcomingMeals = () => {
    dispatch(set_should_scroll_to_meal(true));
    void dispatch(setCateringInterval(generateCateringUpcomingInterval()));
  };
  const setUp = () => {
    dispatch(set_should_scroll_to_meal(true));
    // Load first: the store may have the meals of an earlier visit, and `setupCateringCalendar` wouldn't load them
    // again.
    load(dispatch, generateCateringUpcomingInterval());
    void dispatch(setupCateringCalendar({ query: {} }));
    // The upcoming interval is already selected at this point, so it can't replace one that the
    // link brings.
    void replayLink();
  };
  // The caller passes in the dispatch for background loads. The interval isn't touched, so the
  // user keeps the chosen range.
  const reload = (dispatchInBackground: LegacyDispatch) => void dispatchInBackground(load_meals());
  useSetUp(isReady, [locationId, linkCount], setUp, { hasFailed, reload });
  // The null holds back a find-my-order link until the screen is ready, even if the store already
  // has meals.
  useFindMyOrder(isReady ? meals : null);

  return {
    isLocationUnknown,
    selectedInterval,
    meals,
    hasFailed,
    shouldScrollToMeal,
    showUpcomingMeals,
    refresh: () => dispatch(load_meals()),
    handlePicker: (interval: { start: string; end: string }) => {
      void track(EVENTS_TO_LOG_TO_FIREBASE.calendarDateRangeChanged, { userId });
      dispatch(set_should_scroll_to_meal(false));
      void dispatch(setCateringInterval(interval));
    },
    navigateToMealDetails: (id: number) => {
      void track(EVENTS_TO_LOG_TO_FIREBASE.menuFromCalendarPage, { userId });
      navigate('MealDetails', { id });
    },
  };
}
