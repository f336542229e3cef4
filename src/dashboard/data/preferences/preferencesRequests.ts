/** Loads the statistics that need more than one request, or some filtering. Both interfaces use them. */

import { PREFERENCES_LIKES_DISLIKES_COUNT } from '@/core/enums';
import {
  ALLERGEN_TAG_ID,
  CUISINE_TAG_ID,
  DIETARY_TAG_ID,
  PROTEIN_TAG_ID,
  STARCH_TAG_ID,
  TASTE_TAG_ID,
} from '@/dashboard/state/constants/menuConstants';
import {
  type Asker,
  get_location_dietary_allergen_info,
  get_location_tag_preferences,
  get_most_liked_items,
  get_recent_item_ratings,
  get_user_tag_preferences,
  type LocationAsker,
} from './preferencesApi';
import type {
  LocationRestrictions,
  LocationTagPreference,
  TopPreferenceSet,
  UserTagPreference,
} from './preferencesRecords';

const count = PREFERENCES_LIKES_DISLIKES_COUNT;

export async function fetchUserTagPreferences({ user }: Asker): Promise<TopPreferenceSet<UserTagPreference>> {
  const ask = (category: number) => get_user_tag_preferences({ category, user });
  const [taste, cuisine, protein, starch] = await Promise.all([
    ask(TASTE_TAG_ID),
    ask(CUISINE_TAG_ID),
    ask(PROTEIN_TAG_ID),
    ask(STARCH_TAG_ID),
  ]);
  return { taste, cuisine, protein, starch };
}

/** One request at a time. */
export async function fetchLocationTagPreferences(
  asker: LocationAsker,
): Promise<TopPreferenceSet<LocationTagPreference>> {
  const ask = (category: number) => get_location_tag_preferences({ ...asker, category });
  return {
    taste: await ask(TASTE_TAG_ID),
    cuisine: await ask(CUISINE_TAG_ID),
    protein: await ask(PROTEIN_TAG_ID),
    starch: await ask(STARCH_TAG_ID),
  };
}

async function fetchLikedAndDisliked<Row>(ask: (isLiked: boolean) => Promise<Row[]>) {
  const [liked, disliked] = await Promise.all([ask(true), ask(false)]);
  return { liked, disliked };
}

/** A rating that comes without its dish has nothing to show, and is left out. */
export const fetchRecentItemRatings = ({ user }: Asker) =>
  fetchLikedAndDisliked(async (is_positive) =>
    (await get_recent_item_ratings({ count, is_positive, user })).filter(({ menu_item }) => menu_item),
  );

export const fetchLocationTopItems = (asker: LocationAsker) =>
  fetchLikedAndDisliked((most_liked) => get_most_liked_items({ ...asker, count, most_liked }));

/** Rows without a name, or of another category, are left out. */
export async function fetchLocationRestrictions(asker: LocationAsker): Promise<LocationRestrictions> {
  const rows = (await get_location_dietary_allergen_info(asker)).filter(({ tag }) => tag);
  return {
    allergen: rows.filter(({ category }) => category === ALLERGEN_TAG_ID),
    dietary: rows.filter(({ category }) => category === DIETARY_TAG_ID),
  };
}
