import { useEffect } from 'react';

import { deep_equals } from '@/core/values/collections';
import {
  applyDietaryProfileFilters,
  restoreOrderModalFiltersFromLocalStorage,
  selectDietaryProfile,
} from '../../../state/pantrio/order/dietaryProfile';
import { selectOrderModal } from '../../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../../state/store';

export function useAplyDietaryProfileState() {
  const dispatch = useLegacyDispatch();
  const isDietaryProfileApplied = useLegacySelector(
    (state) => selectOrderModal(state).isDietaryProfileApplied,
  );
  return {
    handleApplyDietaryProfile: () =>
      dispatch(applyDietaryProfileFilters({ shouldApply: !isDietaryProfileApplied })),
    isDietaryProfileApplied,
  };
}

/** Restores the stored choice when a menu opens, and again when another screen has changed the profile. */
export function useRestoredDietaryProfile(): void {
  const dispatch = useLegacyDispatch();
  const profile = useLegacySelector(selectDietaryProfile, deep_equals);
  useEffect(() => void dispatch(restoreOrderModalFiltersFromLocalStorage()), [dispatch, profile]);
}
