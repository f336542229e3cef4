import { BACK_TO_PAGE_LABELS, BACK_TO_PAGE_OPTIONS } from '@/dashboard/common/backLinks';
import { type MealDetailsOrigin, selectLoadsBySchedule } from '@/dashboard/common/mealDetailsRoute';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { triggerVibration } from '@/ui/haptics';
import { useBackAction } from './useBackAction';
import { useMealDetailsRouter } from './useMealDetailsRouter';
import { useMealServiceLoad } from './useMealServiceLoad';

function selectBackToPageLabel(state: V3State, origin: MealDetailsOrigin): string | undefined {
  if (!origin.previousScreenName) return undefined;
  if (origin.previousScreenName !== BACK_TO_PAGE_OPTIONS.calendar) return BACK_TO_PAGE_LABELS.orders;
  return BACK_TO_PAGE_LABELS[
    selectLoadsBySchedule(state, origin) ? 'calendar-schedule' : 'calendar-locations'
  ];
}

/** Loads the route's meal service, and leads away from it. */
export function useMealDetailsPage() {
  const { changeMealService, query, redirectToCalendar } = useMealDetailsRouter();
  const goBack = useBackAction(query.previousScreenName, redirectToCalendar);
  return {
    backToPageLabel: useV3Selector((state) => selectBackToPageLabel(state, query)),
    changeMealService,
    isLoading: !useMealServiceLoad(query, redirectToCalendar),
    onBack: () => {
      triggerVibration();
      goBack();
    },
  };
}
