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

/** A tap on a tag. */
export interface DietaryChoice {
  isSelected: boolean;
  tag: number;
}

/** Repeats the user's taps on the tags as they are now. */
export const applyChoices = (tags: readonly number[], choices: readonly DietaryChoice[]): number[] =>
  choices.reduce(
    (selected, { isSelected, tag }) =>
      selected.includes(tag) === isSelected ? selected : toggleDietaryTag(selected, tag),
    [...tags],
  );

export interface DietarySelection {
  choices: readonly DietaryChoice[];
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
