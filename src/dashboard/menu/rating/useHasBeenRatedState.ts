import { useState } from 'react';

import { getDishPage } from '@/dashboard/common/dishPage';
import type { MenuItem } from '@/dashboard/state/records';
import { getRatingValue } from '@/dashboard/state/rules/menuItems';
import {
  selectUserHasCompletedDietarySetup,
  selectUserTasteProfileIds,
} from '@/dashboard/state/user/userSelectors';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { getMealIdsFromItems } from './cardRatingRules';

const selectHasNoRestrictions = (state: V3State) =>
  selectUserHasCompletedDietarySetup(state) === true && selectUserTasteProfileIds(state).length === 0;

/** A reload brings new records, perhaps in another order, but the same dishes. */
function listsSameDishes(before: MenuItem[], after: MenuItem[]): boolean {
  const getKey = ({ id, mealId }: MenuItem) => `${mealId}_${id}`;
  const keys = new Set(before.map(getKey));
  return before.length === after.length && after.every((item) => keys.has(getKey(item)));
}

/** The thanks begin when one of the listed menus is marked as rated. They outlast the mark, which a reload clears. */
export function useHasBeenRatedState({
  filteredItems,
  isMealDetails,
}: {
  filteredItems: MenuItem[];
  isMealDetails: boolean;
}) {
  const mealIdsForItems = getMealIdsFromItems(filteredItems);
  const isMarked = useV3Selector((state) => {
    const { preRatedMealIds } = getDishPage(isMealDetails).selectFeedback(state);
    return mealIdsForItems.some((id) => preRatedMealIds[id]);
  });
  const [thankedItems, setThankedItems] = useState(isMarked ? filteredItems : null);
  const [wasMarked, setWasMarked] = useState(isMarked);
  if (isMarked !== wasMarked) {
    setWasMarked(isMarked);
    if (isMarked) setThankedItems(filteredItems);
  } else if (thankedItems && !listsSameDishes(thankedItems, filteredItems)) {
    setThankedItems(null);
  }
  return {
    hasBeenRated: thankedItems !== null,
    hasFilteredItemsAlreadyBeenRated: filteredItems.some((item) => getRatingValue(item) !== 0),
    mealIdsForItems,
    userIsNoRestrictions: useV3Selector(selectHasNoRestrictions),
    endThanks: () => setThankedItems(null),
  };
}
