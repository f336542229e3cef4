import { selectCalendarFilter } from '@/dashboard/data/calendar/calendarSelectors';
import { selectCommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import { selectMealDetailsFilters } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';

type Track = (eventName: string, properties?: Record<string, unknown>) => unknown;

/** The page's own filters override the common ones. */
export const selectActiveFilters = (state: V3State, isMealDetails: boolean) => ({
  activeFilters: {
    ...selectCommonFilters(state),
    ...(isMealDetails ? selectMealDetailsFilters(state) : selectCalendarFilter(state)),
  },
});

interface TrackedEvent {
  eventName: string;
  /** Reads the store when the event is sent, so that no view is redrawn for it. */
  getCustomParams?: (state: V3State) => Record<string, unknown>;
  params?: Record<string, unknown>;
  track: Track;
}

export const trackEvent = createV3Thunk(
  'trackSlice/trackEvent',
  ({ eventName, getCustomParams, params, track }: TrackedEvent, { getState }) => {
    track(eventName, { ...params, ...getCustomParams?.(getState()) });
  },
);

/** One press on a dish's ordering control. */
export const trackEventHandler = ({
  isMealDetails,
  track,
  ...params
}: {
  increase: boolean;
  isMealDetails: boolean;
  /** The quantity that the press asks for. */
  quantity: number;
  track: Track;
}) =>
  trackEvent({
    eventName: V3_TRACKING_EVENTS[isMealDetails ? 'mealDetails' : 'calendar'].clicksOrder,
    getCustomParams: (state) => selectActiveFilters(state, isMealDetails),
    params,
    track,
  });
