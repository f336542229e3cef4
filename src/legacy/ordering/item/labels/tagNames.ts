import { byString, byStringReverse, sortPure } from '@/core/values/comparators';
import { useLegacySelector } from '../../../state/store';

function useTagNames(kind: 'allergen' | 'dietary', tagIds: readonly number[] | null | undefined): string[] {
  const tags = useLegacySelector((state) => state.dashboard.APP.metatags[kind]);
  return (tagIds ?? []).flatMap((id) => tags[id]?.name ?? []);
}

export const useAllergeTagsState = (allergenTagIds?: readonly number[] | null): string =>
  sortPure(useTagNames('allergen', allergenTagIds), byString).join(', ');

/** From Z to A, which puts "Vegetarian" and "Vegan" first. */
export const useDietaryTagNames = (tagIds?: readonly number[] | null): string[] =>
  sortPure(useTagNames('dietary', tagIds), byStringReverse);
