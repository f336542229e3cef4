import { byText } from '@/core/values/comparators';
import type { Tag, TagDictionary } from '@/dashboard/state/records';
import { CATERING_ALLERGEN_TAG_ID, CATERING_DIETARY_TAG_ID } from '../../../constants';
import type { selectDietaryProfile } from '../../../state/pantrio/order/dietaryProfile';
import type { MealItemFilters, PantrioItem } from '../../../state/pantrio/pantrioRecords';

type Items = readonly Pick<PantrioItem, 'tags'>[];

export interface MenuFiltering {
  activeFilters: MealItemFilters;
  allItems: Items;
  filteredMealItems: Items;
}

interface TagFilterEntry extends Tag {
  /** The name, and the number of dishes that are left when the tag is chosen. */
  text: string;
}

/** The filter's choices: the tags of the meal and of the profile, and those still chosen from the meal before. */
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
  // When the dictionaries have failed to load, the profile still filters, and names its own tags.
  const hasDictionaries = Object.keys({ ...metatags.allergen, ...metatags.dietary }).length > 0;
  const getEntries = (dictionary: Record<number, Tag>, category: number, mustHaveTag: boolean) => {
    const known = hasDictionaries
      ? Object.values(dictionary)
      : profile.filter((tag) => tag.category === category);
    return known
      .filter(({ id }) => candidates.has(id))
      .map(({ id, name = `#${id}` }): TagFilterEntry => {
        const left = filteredMealItems.filter(({ tags }) => tags.includes(id) === mustHaveTag);
        return { id, name, text: `${name} (${left.length})` };
      })
      .sort(byText);
  };
  return {
    allergenListItems: getEntries(metatags.allergen, CATERING_ALLERGEN_TAG_ID, false),
    dietaryRestrictionListItems: getEntries(metatags.dietary, CATERING_DIETARY_TAG_ID, true),
  };
}

/** In the order of the ids. */
export const getSelectedTagObjects = (entries: readonly TagFilterEntry[], ids: readonly number[]) =>
  ids.flatMap((id) => entries.find((entry) => entry.id === id) ?? []);
