import { createSelector } from '@reduxjs/toolkit';
import { shallowEqual } from 'react-redux';

import { selectIsCalendarDatePast } from '@/dashboard/common/calendarViewSelectors';
import { calendarPage, type DishPage, mealDetailsPage } from '@/dashboard/common/dishPage';
import { selectIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import { selectOrderTotal } from '@/dashboard/data/calendar/calendarSelectors';
import { type CommonFilters, selectCommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import {
  selectActiveProductType,
  selectOrderTotal as selectMealDetailsOrderTotal,
} from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem, TagDictionary } from '@/dashboard/state/records';
import { getGuestRemainingBudget, isItemAvailableToOrder } from '@/dashboard/state/rules/availability';
import { getMealServiceFromMealId } from '@/dashboard/state/rules/mealServices';
import { isEntree } from '@/dashboard/state/rules/menuItems';
import { matchesQuickFilter } from '@/dashboard/state/rules/quickFilter';
import { getIsItemAffordable } from '@/dashboard/state/rules/subsidy';
import { selectMetaTags } from '@/dashboard/state/tags/metaTagsSelectors';
import {
  selectUserCompanyInfo,
  selectUserDashboardFilterAvailableItemsOnly,
} from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';

/** Filters a page's dishes. Dishes that the user has ordered always match. */

export const ITEM_CATEGORY_OPTIONS = { Entree: 'Entree', Sides: 'Sides' } as const;

export type FilterMenuItems = (record: { items: MenuItem[] }) => MenuItem[];

const showAll: FilterMenuItems = ({ items }) => items;

const isOfCategory = (item: MenuItem, category: CommonFilters['itemCategory']) =>
  category === null || isEntree(item) === (category === ITEM_CATEGORY_OPTIONS.Entree);

/** Diets missing in the dictionary are ignored, because no dish would match them. Allergens never are. */
const getKnownIds = (keys: readonly number[], tags: TagDictionary['dietary']) =>
  keys.flatMap((key) => tags[key]?.id ?? []);

type ItemTest = (item: MenuItem) => boolean;

const isServedToAll = ({ productType }: MenuItem) => productType === PRODUCT_TYPES.REFECTRA;

/**
 * The data that a page's filters need. Parts that no filter uses stay the same, so that orders don't cause a new
 * filter.
 */
function createFilterSelector(
  page: DishPage,
  own: {
    selectIsOff: (state: V3State) => boolean;
    selectOrderTotal: (state: V3State) => Parameters<typeof getGuestRemainingBudget>[0]['orderTotal'];
    selectIsPantrioShown: (state: V3State) => boolean;
  },
) {
  const selectTagTest = createSelector(
    [
      (state: V3State) => selectCommonFilters(state).allergen,
      (state: V3State) => selectCommonFilters(state).dietary,
      (state: V3State) => selectCommonFilters(state).itemCategory,
      (state: V3State) => page.selectFilters(state).quickFilter,
      selectMetaTags,
    ],
    (allergens, dietary, itemCategory, quickFilter, tags): ItemTest | null => {
      const dietaries = getKnownIds(dietary, tags.dietary);
      const isAnySet = allergens.length > 0 || dietaries.length > 0 || itemCategory || quickFilter.type;
      if (!isAnySet) return null;
      return (item) =>
        isOfCategory(item, itemCategory) &&
        matchesQuickFilter(item, quickFilter) &&
        !allergens.some((id) => item.tags.includes(id)) &&
        dietaries.every((id) => item.tags.includes(id));
    },
  );

  // Keeps dishes that an order has made too expensive, and cancelled ones that are sold out. If they vanished before the
  // menu is opened again, other dishes would move under the finger.
  const selectAvailabilityTest = createSelector(
    [
      page.selectServices,
      (state: V3State) => page.selectOrdering(state).originalUserOrders,
      (state: V3State) => page.selectOrdering(state).userOrders,
      own.selectOrderTotal,
      selectUserCompanyInfo,
    ],
    (mealsServices, originalUserOrders, userOrders, orderTotal, { companies, guestSubsidyType }): ItemTest =>
      (item) =>
        isServedToAll(item) ||
        item.isAvailableWhenFetched === true ||
        item.isOrderedWhenFetched === true ||
        isItemAvailableToOrder(item, {
          guestRemainingBudget: getGuestRemainingBudget({
            ...item,
            companies,
            companyId: item.location?.companyId,
            isMealDetailsPage: page.isMealDetails,
            orderTotal,
          }),
          guestSubsidyType,
          originalUserOrders,
          userOrders,
          userSubsidyInformation: getMealServiceFromMealId({ mealId: item.mealId, mealsServices })
            ?.userSubsidyInformation,
        }),
  );

  const selectPriceTest = createSelector([page.selectServices], (mealsServices): ItemTest => (item) => {
    if (isServedToAll(item) || item.location?.isCompanyAdmin) return true;
    const service = getMealServiceFromMealId({ mealId: item.mealId, mealsServices });
    return !service || getIsItemAffordable({ ...service, item });
  });

  const getDishKey = (meal: number, item: number) => `${meal}_${item}`;
  const selectOrderedDishes = createSelector(
    [(state: V3State) => page.selectOrdering(state).userOrders],
    (orders) => orders.filter(({ quantity }) => quantity > 0).map(({ item, meal }) => getDishKey(meal, item)),
    // One more box of a dish changes nothing here.
    { memoizeOptions: { resultEqualityCheck: shallowEqual } },
  );

  const selectIsAvailableOnly = (state: V3State) =>
    selectUserDashboardFilterAvailableItemsOnly(state) === true && own.selectIsPantrioShown(state);

  const selectActiveFilter = createSelector(
    [
      selectOrderedDishes,
      selectTagTest,
      (state: V3State) => (selectIsAvailableOnly(state) ? selectAvailabilityTest(state) : null),
      (state: V3State) => (selectCommonFilters(state).itemsICanAfford ? selectPriceTest(state) : null),
    ],
    (orderedDishes, matchesTags, isAvailable, isAffordable): FilterMenuItems => {
      if (!matchesTags && !isAvailable && !isAffordable) return showAll;
      return ({ items }) => {
        const isOver = items.every(({ isDelivered }) => isDelivered);
        return items.filter(
          (item) =>
            orderedDishes.includes(getDishKey(item.mealId, item.id)) ||
            ((matchesTags?.(item) ?? true) &&
              (isOver || ((isAvailable?.(item) ?? true) && (isAffordable?.(item) ?? true)))),
        );
      };
    },
  );

  return (state: V3State) => (own.selectIsOff(state) ? showAll : selectActiveFilter(state));
}

// Each page checks only its own day: a past day in the calendar must not bring back filtered allergens in the details
// of another day.
const filterSelectors = {
  calendar: createFilterSelector(calendarPage, {
    selectIsOff: selectIsCalendarDatePast,
    selectIsPantrioShown: () => true,
    selectOrderTotal,
  }),
  mealDetails: createFilterSelector(mealDetailsPage, {
    selectIsOff: selectIsAfterDeliveryView,
    selectIsPantrioShown: (state) => selectActiveProductType(state) === PRODUCT_TYPES.PANTRIO,
    selectOrderTotal: selectMealDetailsOrderTotal,
  }),
};

export const selectMenuItemFilter = (state: V3State, page: DishPage) => filterSelectors[page.name](state);
