import { RATINGS_VIEWS } from '@/dashboard/data/feedback/ratingsConstants';
import {
  selectQuickRateModalMealRatings,
  selectQuickRateModalState,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { useChangeUnderFinger } from '@/ui/doubleTaps';
import { LoadFailure } from '@/ui/pages/LoadFailure';
import { Loading } from '@/ui/surfaces/Loading';
import { PTItemListView } from './dishes/PTItemListView';
import { ContentCard } from './frame/ContentCard';
import { RatedItemBanner } from './frame/RatedItemBanner';
import { CpListView } from './menus/CpListView';
import { RFCPView } from './menus/RFCPView';
import { selectMenu } from './navigationSelectors';
import { loadMenus } from './quickRateOpening';

function selectContent(state: V3State) {
  const { data, isLoading } = selectQuickRateModalMealRatings(state);
  const { mealId, mealService, view } = selectQuickRateModalState(state);
  if (isLoading && mealService.mealIds.length > 0) return 'loading';
  const isMissing = view === RATINGS_VIEWS.RF_CP_VIEW ? !selectMenu(state, mealId) : data.length === 0;
  return isMissing ? 'failed' : view;
}

export function QuickRateModalBody() {
  const dispatch = useV3Dispatch();
  const content = useV3Selector(selectContent);
  const mealId = useV3Selector((state) => selectQuickRateModalState(state).mealId);
  useChangeUnderFinger(`${content} ${mealId}`);
  if (content === 'loading') return <Loading />;
  if (content === 'failed') return <LoadFailure onRefresh={() => void dispatch(loadMenus())} />;
  return (
    <>
      <RatedItemBanner />
      <ContentCard>
        {content === RATINGS_VIEWS.CP_LIST_VIEW && <CpListView />}
        {content === RATINGS_VIEWS.RF_CP_VIEW && <RFCPView selectedMeal={mealId} />}
        {content === RATINGS_VIEWS.CP_ITEM_LIST_VIEW && <PTItemListView />}
      </ContentCard>
    </>
  );
}
