import { sortPure } from '@/core/values/comparators';
import { OTHER_ALLERGENS } from '@/dashboard/state/constants/menuConstants';
import type { TagDictionary } from '@/dashboard/state/records';
import {
  sortByCaseInsensitiveString,
  sortDietaryTagsByMajorDietariesAndAlphabetically,
} from '@/dashboard/state/rules/comparators';
import { selectMetaTags } from '@/dashboard/state/tags/metaTagsSelectors';
import { selectUserTasteProfileIds } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';

type Tags = TagDictionary[keyof TagDictionary];
type TagIds = readonly number[] | null;

const MAX_CUISINES = 2;

const noIds: readonly number[] = [];

export interface DietaryTagName {
  id: number;
  /** Undefined when the dictionary doesn't have the tag. */
  name?: string;
}

const getNames = (tags: Tags, ids: TagIds | undefined): string[] =>
  (ids ?? noIds).flatMap((id) => tags[id]?.name || []);

/** The first two names. */
export function useCuisineTags({ tagIds }: { tagIds?: TagIds }): string[] {
  const tags = useV3Selector((state) => selectMetaTags(state).cuisine);
  return getNames(tags, tagIds).slice(0, MAX_CUISINES);
}

/** The user's own come first: a small card has room for one line. */
export function useAllergenTags({ tagIds }: { tagIds?: TagIds }): string[] {
  const tags = useV3Selector((state) => selectMetaTags(state).allergen);
  const ownIds = useV3Selector(selectUserTasteProfileIds);
  const ids = tagIds ?? noIds;
  const own = ids.filter((id) => ownIds.includes(id));
  const others = ids.filter((id) => !ownIds.includes(id));
  const names = [own, others].flatMap((group) =>
    sortPure(getNames(tags, group), sortByCaseInsensitiveString),
  );
  return names.length < ids.length ? [...names, OTHER_ALLERGENS] : names;
}

/** Major diets first. With `returnId`, each name comes with its tag's id. */
export function useDietaryTags(choice: { tagIds?: TagIds; returnId: true }): DietaryTagName[];
export function useDietaryTags(choice: { tagIds?: TagIds; returnId?: false }): string[];
export function useDietaryTags({ returnId = false, tagIds }: { tagIds?: TagIds; returnId?: boolean }) {
  const tags = useV3Selector((state) => selectMetaTags(state).dietary);
  const named = (tagIds ?? noIds).map((id): DietaryTagName => ({ id, name: tags[id]?.name }));
  const sorted = sortPure(named, sortDietaryTagsByMajorDietariesAndAlphabetically);
  return returnId ? sorted : sorted.map(({ name }) => name).filter(Boolean);
}
