import type { DishPage } from '@/dashboard/common/dishPage';
import { countTags, selectCommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';

type Track = (eventName: string, properties?: Record<string, unknown>) => unknown;

/** The page's own filters override the common ones. */
export const selectActiveFilters = (state: V3State, page: DishPage) => ({
  activeFilters: {
    ...countTags(selectCommonFilters(state)),
    ...page.selectFilters(state),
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
  page,
  track,
  ...params
}: {
  increase: boolean;
  page: DishPage;
  /** The quantity that the press asks for. */
  quantity: number;
  track: Track;
}) =>
  trackEvent({
    eventName: V3_TRACKING_EVENTS[page.name].clicksOrder,
    getCustomParams: (state) => selectActiveFilters(state, page),
    params,
    track,
  });
