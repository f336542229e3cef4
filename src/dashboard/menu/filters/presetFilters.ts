import { setCommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import { ALLERGEN_TAG_ID, DIETARY_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import { selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';

/** Makes the user's taste profile the filter, if that setting is on. */
export function presetFilters(dispatch: V3Dispatch, getState: () => V3State): void {
  const { dashFilterMatchesTasteProfile, dietaryAllergenInfo = [] } = selectUserCompanyInfo(getState());
  if (!dashFilterMatchesTasteProfile) return;
  const idsOf = (kind: number) =>
    dietaryAllergenInfo.filter(({ category }) => category === kind).map(({ id }) => id);
  dispatch(setCommonFilters({ allergen: idsOf(ALLERGEN_TAG_ID), dietary: idsOf(DIETARY_TAG_ID) }));
}
