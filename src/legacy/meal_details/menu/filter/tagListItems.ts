import { byText } from '@/core/values/comparators';
import type { Tag, TagDictionary } from '@/dashboard/state/records';
import { getDietaryTags, type selectDietaryProfile } from '../../../state/pantrio/order/dietaryProfile';
import type { MealItemFilters, PantrioItem } from '../../../state/pantrio/pantrioRecords';

type Items = readonly Pick<PantrioItem, 'tags'>[];

export interface MenuFiltering {
  activeFilters: MealItemFilters;
  allItems: Items;
  filteredMealItems: Items;
}

interface TagFilterEntry extends Tag {
  /** The tag's name, and how many dishes are left if it is chosen. */
  text: string;
}

/**
 * The tags that the filter offers: those of the meal and the profile, and those that were chosen at an earlier meal.
 */
export function getTagListItems({
  activeFilters: { allergenTagIds, dietaryRestrictionTagIds },
  allItems,
  filteredMealItems,
  metatags,
  profile,
}: MenuFiltering & { metatags: TagDictionary; profile: ReturnType<typeof selectDietaryProfile> }) {
  const candidates = new Set([
    ...profile.map(({ id }) => id),
    ...allItems.flatMap(({ tags }) => tags),
    ...allergenTagIds,
    ...dietaryRestrictionTagIds,
  ]);
  const { allergens, diets } = getDietaryTags(metatags, profile);
  const getEntries = (tags: typeof allergens, mustHaveTag: boolean) =>
    tags
      .filter(({ id }) => candidates.has(id))
      .map(({ id, name = `#${id}` }): TagFilterEntry => {
        const left = filteredMealItems.filter(({ tags }) => tags.includes(id) === mustHaveTag);
        return { id, name, text: `${name} (${left.length})` };
      })
      .sort(byText);
  return {
    allergenListItems: getEntries(allergens, false),
    dietaryRestrictionListItems: getEntries(diets, true),
  };
}

/** In the order of the ids. */
export const getSelectedTagObjects = (entries: readonly TagFilterEntry[], ids: readonly number[]) =>
  ids.flatMap((id) => entries.find((entry) => entry.id === id) ?? []);
