import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';

import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { type CommonFilters, countTags } from '@/dashboard/data/calendar/commonFiltersSlice';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { selectUserDashboardFilterAvailableItemsOnly } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import type { TagFilters } from '../presetFilters';
import { updatePersistedFilter } from './persistedFilters';
import { useCalendarAndMealDetailsCommonFilters } from './useCalendarAndMealDetailsCommonFilters';
import { useMatchesMyTasteProfile } from './useMatchesMyTasteProfile';

const { clickAvailableItemsOnly, clickMatchesMyTasteProfile, clientFilterApplyClick } =
  V3_TRACKING_EVENTS.calendar;

/** Diets, allergens, price and category wait for "Apply". The two saved settings don't, and "Cancel" leaves them. */
export function useFilterModalState({ onClose }: { onClose: () => void }) {
  const dispatch = useV3Dispatch();
  const track = useTrackAnalytics();
  const { changes, onSave, setChanges, updateFilter, ...draft } = useCalendarAndMealDetailsCommonFilters();
  const { onChange, setShowWarning, ...tasteProfile } = useMatchesMyTasteProfile({ changes, setChanges });
  const isAvailableOnly = useV3Selector(selectUserDashboardFilterAvailableItemsOnly) === true;
  const { selectedFilters } = draft;
  // The prompt for a taste profile can lead on to the profile builder, which the drawer would cover.
  const navigation = use(NavigationContext);
  useEffect(() => navigation?.addListener('blur', onClose), [navigation, onClose]);
  return {
    ...draft,
    ...tasteProfile,
    isAvailableOnly,
    onApply: () => {
      void track(clientFilterApplyClick, { filters: countTags(selectedFilters) });
      onSave();
      onClose();
    },
    onWarningClose: () => {
      setShowWarning(false);
      onClose();
    },
    toggleAvailableOnly: () => {
      const change = { dashFilterAvailableItemsOnly: !isAvailableOnly };
      void track(clickAvailableItemsOnly, { checked: !isAvailableOnly });
      void dispatch(updatePersistedFilter(change));
      updateFilter(change);
    },
    toggleCategory: (category: CommonFilters['itemCategory']) =>
      updateFilter({ itemCategory: category === selectedFilters.itemCategory ? null : category }),
    toggleFreeOnly: () => updateFilter({ itemsICanAfford: !selectedFilters.itemsICanAfford }),
    toggleTag: (kind: keyof TagFilters, id: number) => {
      const ids = selectedFilters[kind];
      const toggled = ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];
      updateFilter(kind === 'allergen' ? { allergen: toggled } : { dietary: toggled });
    },
    toggleTasteProfile: () => {
      void track(clickMatchesMyTasteProfile, { checked: !tasteProfile.checkState });
      void onChange();
    },
  };
}
