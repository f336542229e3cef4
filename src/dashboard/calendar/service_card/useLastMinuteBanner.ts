import { useEffect } from 'react';

import { type DishPage, type PageService, useDishPage } from '@/dashboard/common/dishPage';
import { MEAL_DETAILS_BANNER_SWITCH_OPTIONS } from '@/dashboard/data/meal_details/mealDetailsConstants';
import {
  selectLmoBannerViewForKey,
  selectLmoBannerVisibleForKey,
  setLmoBannerVisibility,
  setSelectedView,
} from '@/dashboard/state/overlays/lmoBannerSlice';
import { getMealServiceKey } from '@/dashboard/state/rules/mealServiceKey';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { isOpenAtTheLastMinute } from './mealServiceItems';

/** Users who have ordered on that day start with the rating view. A later order doesn't change the view. */
const startView = (key: string, page: DishPage) => (dispatch: V3Dispatch, getState: () => V3State) => {
  if (selectLmoBannerViewForKey(key)(getState())) return;
  const { ORDERING, RATING } = MEAL_DETAILS_BANNER_SWITCH_OPTIONS;
  const { userOrders } = page.selectOrdering(getState());
  dispatch(setSelectedView({ key, value: userOrders.length > 0 ? RATING : ORDERING }));
};

/** Shows the service's last-minute banner once it is due. Views with a banner hide it again when they unmount. */
export function useLastMinuteBanner(mealService: PageService): void {
  const dispatch = useV3Dispatch();
  const page = useDishPage();
  const key = getMealServiceKey(mealService);
  const isShown = useV3Selector((state) => selectLmoBannerVisibleForKey(state, key));
  const { items, time, timezone } = mealService;
  useEffect(() => {
    if (isShown) dispatch(startView(key, page));
    else if (isOpenAtTheLastMinute({ items, time, timezone })) {
      dispatch(setLmoBannerVisibility({ key, value: true }));
    }
  }, [dispatch, isShown, items, key, page, time, timezone]);
}
