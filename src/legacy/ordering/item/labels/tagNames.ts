import { byString, byStringReverse, sortPure } from '@/core/values/comparators';
import { OTHER_ALLERGENS } from '@/dashboard/state/constants/menuConstants';
import { useLegacySelector } from '../../../state/store';

function useTagNames(kind: 'allergen' | 'dietary', tagIds: readonly number[] | null | undefined): string[] {
  const tags = useLegacySelector((state) => state.dashboard.APP.metatags[kind]);
  return (tagIds ?? []).flatMap((id) => tags[id]?.name ?? []);
}

export function useAllergeTagsState(allergenTagIds?: readonly number[] | null): string {
  const names = sortPure(useTagNames('allergen', allergenTagIds), byString);
  const isAnyUnknown = names.length < (allergenTagIds?.length ?? 0);
  return [...names, ...(isAnyUnknown ? [OTHER_ALLERGENS] : [])].join(', ');
}

/** In reverse alphabetical order, so that "Vegetarian" and "Vegan" come first. */
export const useDietaryTagNames = (tagIds?: readonly number[] | null): string[] =>
  sortPure(useTagNames('dietary', tagIds), byStringReverse);
