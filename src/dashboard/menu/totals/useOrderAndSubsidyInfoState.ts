import { shallowEqual } from 'react-redux';

import { type DishPage, type PageService, useDishPage } from '@/dashboard/common/dishPage';
import { selectWeeklyOrderTotalData } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { UserSubsidyInformation, WeeklyMealService } from '@/dashboard/state/records';
import { getGuestBudget } from '@/dashboard/state/rules/availability';
import {
  checkIfSubsidyInformationShouldBeVisible,
  getSubsidyFromOrderTotal,
} from '@/dashboard/state/rules/subsidy';
import { selectAssignedLocation, selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import {
  calculatePercentage,
  selectBuyInDisplay,
  selectGuestBudgetLeft,
  selectServiceOfMeal,
} from '../subsidyRules';

/** The user's orders of one meal service and its subsidy. */
export interface OrderAndSubsidyInfo {
  /** The guest's remaining budget in cents. Null where the subsidy is shown instead, or neither. */
  guestRemainingBudget: number | null;
  isBuyIn: boolean;
  isBuyInOrderCompleted: boolean;
  mealType: string;
  /** The number of different dishes, not of boxes. */
  orderCount: number;
  showBuyInInfo: boolean;
  showSubsidyInformation: boolean;
  subsidyPercentageUsed: number;
}

/** Without any figures the subsidy counts as used up. */
const calculateSubsidyPercentageUsed = ({
  lowestLevelSubsidyRuleAmount,
  remainingOrderableAmount,
}: UserSubsidyInformation): number =>
  100 - calculatePercentage(remainingOrderableAmount, lowestLevelSubsidyRuleAmount, true);

const getShownBudget = (budget: number | undefined, left: number): number | null =>
  budget ? Math.max(0, left) : null;

function selectDailyInfo(state: V3State, page: DishPage, given: PageService): OrderAndSubsidyInfo {
  // Selected from the store: the figures change with every tap, for which the surrounding card isn't redrawn.
  const [mealId] = given.mealIds;
  const service = (mealId !== undefined && selectServiceOfMeal(state, page, mealId)) || given;
  const { items, locationId, mealIds, mealType, userSubsidyInformation } = service;
  const { companies, guestSubsidyType } = selectUserCompanyInfo(state);
  const location = selectAssignedLocation(state, locationId);
  const isCompanyAdmin = location?.isCompanyAdmin ?? false;
  const dishes = items[PRODUCT_TYPES.PANTRIO];

  const orderCount = page
    .selectOrdering(state)
    .userOrders.filter(({ meal }) => mealIds.includes(meal)).length;
  const isBuyIn = Boolean(userSubsidyInformation.userBuyIn);
  const isSomethingLeft = selectBuyInDisplay(state, page, service, isCompanyAdmin).showPriceForBuyIn;
  const showSubsidyInformation = checkIfSubsidyInformationShouldBeVisible({
    guestSubsidyType: location?.isGuest ? guestSubsidyType : null,
    isAvailableForOrdering: !dishes || dishes.some(({ isOpenForOrders }) => isOpenForOrders !== false),
    userSubsidyInformation,
  });
  const hasGuestBudget = !showSubsidyInformation && location?.isGuest;
  return {
    guestRemainingBudget: hasGuestBudget
      ? getShownBudget(
          getGuestBudget(companies, location.companyId, mealType),
          selectGuestBudgetLeft(state, page, service) ?? 0,
        )
      : null,
    isBuyIn,
    isBuyInOrderCompleted: orderCount > 0 && isBuyIn && !isSomethingLeft,
    mealType,
    orderCount,
    showBuyInInfo: !isCompanyAdmin && isBuyIn && orderCount > 0,
    showSubsidyInformation,
    subsidyPercentageUsed: calculateSubsidyPercentageUsed(userSubsidyInformation),
  };
}

/** A week's services have counts but no dishes. */
function selectWeeklyInfo(state: V3State, service: WeeklyMealService): OrderAndSubsidyInfo {
  const { companyId, isGuest, mealType, orderCount, time, timezone, userSubsidyInformation = {} } = service;
  const showSubsidyInformation = checkIfSubsidyInformationShouldBeVisible({
    isAvailableForOrdering: true,
    userSubsidyInformation,
  });
  const budget = getGuestBudget(selectUserCompanyInfo(state).companies, companyId, mealType) ?? 0;
  const getSpent = () =>
    getSubsidyFromOrderTotal({
      companyId,
      date: time,
      mealServiceTimezone: timezone,
      mealType,
      orderTotal: selectWeeklyOrderTotalData(state),
    }).subtotal ?? 0;
  return {
    guestRemainingBudget:
      !showSubsidyInformation && isGuest ? getShownBudget(budget, budget - getSpent()) : null,
    isBuyIn: Boolean(userSubsidyInformation.userBuyIn),
    isBuyInOrderCompleted: false,
    mealType,
    orderCount,
    showBuyInInfo: false,
    // The week's total doesn't list every service, and without figures the subsidy would look used up.
    showSubsidyInformation:
      showSubsidyInformation && userSubsidyInformation.lowestLevelSubsidyRuleAmount != null,
    subsidyPercentageUsed: calculateSubsidyPercentageUsed(userSubsidyInformation),
  };
}

export type InfoOfService =
  | { isWeeklyView: true; mealService: WeeklyMealService }
  | { isWeeklyView?: false; mealService: PageService };

/** Redraws its view only when one of these values has changed. */
export function useOrderAndSubsidyInfoState(info: InfoOfService): OrderAndSubsidyInfo {
  const page = useDishPage();
  return useV3Selector(
    (state) =>
      info.isWeeklyView
        ? selectWeeklyInfo(state, info.mealService)
        : selectDailyInfo(state, page, info.mealService),
    shallowEqual,
  );
}
