import { useState } from 'react';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { BACK_TO_PAGE_OPTIONS } from '@/dashboard/common/backLinks';
import { getMealDetailsParams } from '@/dashboard/common/mealDetailsRoute';
import { selectCalendarFilter } from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyOrderTotalData } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { OrderTotal, ProductType, WeeklyMeal, WeeklyMealService } from '@/dashboard/state/records';
import { getMatchingProductType } from '@/dashboard/state/rules/quickFilter';
import { getSubsidyInfoForDayOnCalendar } from '@/dashboard/state/rules/subsidy';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import {
  selectIsUserCompanyAdminForLocation,
  selectMenusViewType,
} from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';

const { PANTRIO, REFECTRA } = PRODUCT_TYPES;

/** The product type that a card opens on. */
export function getProductTypeInfoForMealService({
  defaultProductView,
  mealService: { meals },
}: {
  defaultProductView: ProductType;
  mealService: { meals: Pick<WeeklyMeal, 'orderCount' | 'productType'>[] };
}): ProductType {
  const offers = (type: ProductType) => meals.some(({ productType }) => productType === type);
  if (!offers(REFECTRA)) return PANTRIO;
  if (!offers(PANTRIO)) return REFECTRA;
  return meals.some(({ orderCount }) => orderCount) ? PANTRIO : defaultProductView;
}

/** The service with the subsidy figures of the week's total in place of its own. */
function getMealServiceDetails(service: WeeklyMealService, orderTotal: OrderTotal): WeeklyMealService {
  const { companyId, mealType, time, timezone, userSubsidyInformation } = service;
  const figures = getSubsidyInfoForDayOnCalendar({
    companyId,
    date: time,
    mealServiceTimezone: timezone,
    mealType,
    orderTotal,
  });
  return {
    ...service,
    userSubsidyInformation: {
      lowestLevelSubsidyRuleAmount: figures?.lowest_level_subsidy_rule_amount ?? null,
      remainingOrderableAmount: figures?.remaining_orderable_amount ?? null,
      subsidyType: userSubsidyInformation?.subsidyType,
      userBuyIn: userSubsidyInformation?.userBuyIn,
    },
  };
}

export function useMealServiceForWeeklyView({ mealService }: { mealService: WeeklyMealService }) {
  const orderTotal = useV3Selector(selectWeeklyOrderTotalData);
  const defaultProductView = useV3Selector(
    (state) => selectMyScheduleSettings(state).data.defaultProductView,
  );
  const quickFilter = useV3Selector((state) => selectCalendarFilter(state).quickFilter);
  const matching = getMatchingProductType(mealService.meals, quickFilter);
  const initial = getProductTypeInfoForMealService({ defaultProductView, mealService });
  // The user's choice lasts until the default product changes. A quick filter hides meals, which can change the default
  // too, but only for a while.
  const [choice, setChoice] = useState({ active: initial, initial });
  if (!quickFilter.type && choice.initial !== initial) setChoice({ active: initial, initial });
  // If the chosen product is cancelled, there is no switch to leave it, so the default one is shown.
  const activeProductType = matching ?? (mealService.hasBothRFAndPT ? choice.active : initial);
  return {
    activeProductType,
    canSwitchProductType: mealService.hasBothRFAndPT && !matching,
    isUserCompanyAdmin: useV3Selector((state) =>
      selectIsUserCompanyAdminForLocation(state, mealService.locationId),
    ),
    meals: mealService.meals.filter(({ productType }) => productType === activeProductType),
    mealServiceDetails: getMealServiceDetails(mealService, orderTotal),
    setActiveProductType: (active: ProductType) => setChoice({ active, initial }),
  };
}

/** Outside the schedule, the arrows of the meal details page lead to the location's meals, not the schedule's. */
export function useViewFullMenuNavigation({
  isDayOutOfSchedule,
  mealService: { locationId, mealType, time, timezone },
}: {
  isDayOutOfSchedule: boolean;
  mealService: WeeklyMealService;
}) {
  const menusViewType = useV3Selector(selectMenusViewType);
  return () =>
    navigate(PAGE_NAME.mealDetails, {
      ...getMealDetailsParams({ locationId, mealType, time, timezone }),
      menusViewType: isDayOutOfSchedule ? VIEW_BY_MENU_TYPE.locations : menusViewType,
      previousScreenName: BACK_TO_PAGE_OPTIONS.calendar,
    });
}
