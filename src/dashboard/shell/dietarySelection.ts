import {
  ALLERGEN_TAG_ID,
  MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
  MAJOR_DIETARY_TAGS_FOR_DIETARY_PREF,
  NON_MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
  PREFERENCE_SURVEY_DIETARY_TAGS,
} from '@/dashboard/state/constants/menuConstants';
import type { UserCompanyInfo } from '@/dashboard/state/records';

/** Rules for the dietary preferences: which options exclude each other, and what is saved. */

const { DAIRY_FREE, PESCATARIAN, VEGAN, VEGETARIAN } = PREFERENCE_SURVEY_DIETARY_TAGS;

const offeredTags: readonly number[] = [
  ...MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
  ...NON_MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
].map(({ value }) => value);

export const isOfferedTag = (tag: number) => offeredTags.includes(tag);

const without = (selected: readonly number[], ...tags: number[]) =>
  selected.filter((tag) => !tags.includes(tag));

/** Only one major diet can be selected at a time, and vegan includes dairy free. */
export function toggleDietaryTag(selected: readonly number[], tag: number): number[] {
  if (selected.includes(tag)) {
    return tag === VEGAN || tag === DAIRY_FREE
      ? without(selected, VEGAN, DAIRY_FREE)
      : without(selected, tag);
  }
  const leavesVegan = (tag === VEGETARIAN || tag === PESCATARIAN) && selected.includes(VEGAN);
  const kept = without(
    selected,
    ...(MAJOR_DIETARY_TAGS_FOR_DIETARY_PREF.includes(tag) ? MAJOR_DIETARY_TAGS_FOR_DIETARY_PREF : []),
    ...(leavesVegan || tag === VEGAN ? [DAIRY_FREE] : []),
  );
  return tag === VEGAN ? [...kept, VEGAN, DAIRY_FREE] : [...kept, tag];
}

/** By tag: whether the user has selected it or taken it out. */
export type DietaryChoices = Partial<Record<number, boolean>>;

/**
 * Notes the changed tags instead of the taps. Otherwise a diet that was selected and removed again would also remove the
 * diet that another device has chosen meanwhile.
 */
export function addChoices(choices: DietaryChoices, shown: readonly number[], selected: readonly number[]) {
  const changed = [...without(shown, ...selected), ...without(selected, ...shown)];
  return { ...choices, ...Object.fromEntries(changed.map((tag) => [tag, selected.includes(tag)])) };
}

/** The tags as they are now, with the user's choices. */
export const applyChoices = (tags: readonly number[], choices: DietaryChoices): number[] =>
  Object.entries(choices).reduce(
    (selected, [tag, isSelected]) =>
      selected.includes(Number(tag)) === isSelected ? selected : toggleDietaryTag(selected, Number(tag)),
    [...tags],
  );

export interface DietarySelection {
  choices: DietaryChoices;
  isNoRestrictionsSelected: boolean;
}

/** A save replaces the whole profile, so it includes everything that wasn't changed here, above all the allergies. */
export function getTagsToSave(
  profile: UserCompanyInfo['dietaryAllergenInfo'],
  { choices, isNoRestrictionsSelected }: DietarySelection,
): number[] {
  const kept = profile.filter(({ category }) => !isNoRestrictionsSelected || category === ALLERGEN_TAG_ID);
  const tags = kept.map(({ id }) => id);
  return isNoRestrictionsSelected ? tags : applyChoices(tags, choices);
}
