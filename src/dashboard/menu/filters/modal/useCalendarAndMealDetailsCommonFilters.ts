import { useState } from 'react';

import { keepAddedElsewhere } from '@/core/values/addedElsewhere';
import { deep_equals } from '@/core/values/collections';
import { usePageSelector } from '@/dashboard/common/usePageContext';
import {
  commonFilterInitialState,
  type CommonFilters,
  type DishFilters,
  selectCommonFilters,
  setCommonFilters,
} from '@/dashboard/data/calendar/commonFiltersSlice';
import type { PersistedFilters } from '@/dashboard/state/user/profileChanges';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import {
  hasAnyFilter,
  selectAllergenTags,
  selectDietaryTags,
  selectHideItemPrice,
} from './commonFilterRules';

/** The user's changes to the draft. A flag that is saved at once is only noted here, to enable "Apply". */
export type FilterChanges = Partial<CommonFilters> & PersistedFilters;

/** An allergy may load while the user chooses other tags. "Apply" must not drop it again. */
function addNewTags(changes: FilterChanges, known: CommonFilters, applied: CommonFilters): FilterChanges {
  const follow = (kind: 'allergen' | 'dietary') => {
    const own = changes[kind];
    if (!own) return {};
    const stored = applied[kind];
    return { [kind]: keepAddedElsewhere({ getKey: (id) => id, known: known[kind], own, stored }) };
  };
  return { ...changes, ...follow('allergen'), ...follow('dietary') };
}

/**
 * A draft of the dish filters, for as long as the calling view lives. It is kept as changes on top of the applied
 * filters, so whatever the user hasn't touched follows them, also when a refused save takes them back.
 */
export function useCalendarAndMealDetailsCommonFilters() {
  const dispatch = useV3Dispatch();
  const applied = useV3Selector(selectCommonFilters);
  const allergenTags = useV3Selector(selectAllergenTags);
  const dietaryTags = useV3Selector(selectDietaryTags);
  const hideItemPrice = usePageSelector(selectHideItemPrice);
  const [changes, setChanges] = useState<FilterChanges>({});
  const [known, setKnown] = useState(applied);
  if (known !== applied) {
    setKnown(applied);
    setChanges((earlier) => addNewTags(earlier, known, applied));
  }
  const selectedFilters = { ...applied, ...changes };
  const updateFilter = (change: FilterChanges) => setChanges((earlier) => ({ ...earlier, ...change }));
  return {
    allergenTags,
    changes,
    dietaryTags,
    disableReset: !hasAnyFilter(selectedFilters),
    disableSave: deep_equals(selectedFilters, applied),
    hideItemPrice,
    onReset: () => updateFilter(commonFilterInitialState),
    onSave: () => {
      const { allergen, dietary, itemCategory, itemsICanAfford } = selectedFilters;
      const filters: DishFilters = { allergen, dietary, itemCategory, itemsICanAfford };
      dispatch(setCommonFilters(filters));
    },
    selectedFilters,
    setChanges,
    updateFilter,
  };
}
