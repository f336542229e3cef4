import { Fragment, useState } from 'react';

import { hasFailedLoad } from '@/core/http/newestLoad';
import { useProductScreen } from '../focus/useProductScreen';
import { useSetUp } from '../focus/useSetUp';
import { selectUser } from '../state/app/user';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import { setupPantrioSummary } from '../state/summary/pantrioSummaryOperations';
import { selectSummaryState } from '../state/summary/summarySelectors';
import { RefreshControlScrollView } from '../widgets/RefreshControlScrollView';
import { CateringMyRecentActivity } from './lists/CateringMyRecentActivity';
import { TopXs } from './lists/TopXs';
import { PantrioRateRecentMeal } from './pantrio/PantrioRateRecentMeal';
import { PantrioUpcomingMeals } from './pantrio/PantrioUpcomingMeals';
import { Ratings } from './scores/Ratings';

function usePantrioOverviewState() {
  const dispatch = useLegacyDispatch();
  const { isReady, locationId } = useProductScreen('pantrio');
  const [refreshCount, setRefreshCount] = useState(0);
  const hasFailed = useLegacySelector((state) => hasFailedLoad(selectSummaryState(state).loads));
  useSetUp(isReady, [locationId], setupPantrioSummary({ isServer: false }), { hasFailed });
  return {
    refreshCount,
    refreshPage: () => {
      void dispatch(setupPantrioSummary({ isServer: false }));
      setRefreshCount(refreshCount + 1);
    },
    userId: useLegacySelector((state) => selectUser(state).id),
  };
}

/** Pantrio's overview of the chosen office. */
export function PantrioOverview() {
  const { refreshCount, refreshPage, userId } = usePantrioOverviewState();
  return (
    <RefreshControlScrollView refreshPage={refreshPage}>
      {/* After a pull to refresh, the new key resets each section to its first tab and card. */}
      <Fragment key={refreshCount}>
        <PantrioUpcomingMeals userId={userId} />
        <PantrioRateRecentMeal userId={userId} />
        <Ratings userId={userId} />
        <TopXs userId={userId} />
        <CateringMyRecentActivity userId={userId} />
      </Fragment>
    </RefreshControlScrollView>
  );
}
