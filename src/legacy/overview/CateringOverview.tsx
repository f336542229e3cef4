import { hasFailedLoad } from '@/core/http/newestLoad';
import { replayPendingLink } from '../focus/pendingLink';
import { useProductScreen } from '../focus/useProductScreen';
import { useSetUp } from '../focus/useSetUp';
import { selectUser } from '../state/app/user';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import { setupCateringSummary } from '../state/summary/cateringSummaryOperations';
import { selectCateringSummary } from '../state/summary/summarySelectors';
import { RefreshControlScrollView } from '../widgets/RefreshControlScrollView';
import { CateringMyRecentActivity } from './lists/CateringMyRecentActivity';
import { TopXs } from './lists/TopXs';
import { RateRecentMeals } from './rating/RateRecentMeals';
import { Ratings } from './scores/Ratings';
import { UpcomingMeals } from './upcoming/UpcomingMeals';

function useCateringOverviewState() {
  const dispatch = useLegacyDispatch();
  const { isReady, locationId } = useProductScreen('catering');
  const hasFailed = useLegacySelector((state) => hasFailedLoad(selectCateringSummary(state).loads));
  const load = setupCateringSummary();
  useSetUp(isReady, [locationId], () => dispatch(load).then(replayPendingLink), { hasFailed, reload: load });
  return {
    // Returns no promise, because each card shows its own spinner.
    refreshPage: () => void dispatch(load),
    userId: useLegacySelector((state) => selectUser(state).id),
  };
}

/** Refectra's overview of the chosen office. */
export function CateringOverview() {
  const { refreshPage, userId } = useCateringOverviewState();
  return (
    <RefreshControlScrollView refreshPage={refreshPage}>
      <UpcomingMeals />
      <RateRecentMeals userId={userId} />
      <Ratings userId={userId} />
      <TopXs userId={userId} />
      <CateringMyRecentActivity userId={userId} />
    </RefreshControlScrollView>
  );
}
