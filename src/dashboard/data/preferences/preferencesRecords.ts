/** Preference statistics keep the backend's field names and order. */

/** How often the user liked a dish with this tag. */
export interface UserTagPreference {
  id: number;
  tag: string;
  like_count: number;
}

/** How much a location likes a tag, from 0 to 100. The tag has the same `id` in a user's rows. */
export interface LocationTagPreference {
  id: number;
  name: string;
  scaled_pct: number;
}

export type TagPreference = UserTagPreference | LocationTagPreference;

export type PreferenceCategory = 'taste' | 'cuisine' | 'protein' | 'starch';

export type TopPreferenceSet<Row extends TagPreference = TagPreference> = Record<PreferenceCategory, Row[]>;

export interface RecentItemRating {
  menu_item: { name: string; image_url?: string | null };
  timestamp?: string | null;
}

export interface CulinaryPartnerStats {
  /** The same for a partner in the user's list and in a location's. */
  id: number;
  name: string;
  description?: string | null;
  image?: string | null;
  last_served?: string | null;
  total_meals: number;
  total_ratings?: number | null;
  /** From 0 to 100. */
  avg_savorix_score?: number | null;
}

export interface CulinaryPartnersRecord {
  culinaryPartners: CulinaryPartnerStats[] | null;
  busy: boolean;
}

/** One of a location's most liked or most disliked dishes. */
export interface LocationTopMenuItem {
  name: string;
  image_url?: string | null;
  timestamp?: string | null;
  vendor_name: string;
  like_count: number;
  dislike_count: number;
}

/** The share of a location's employees who completed the survey, in percent, and their average portions. */
export interface LocationInfo {
  survey_completion_pct?: number | null;
  entree_oz_avg?: number | null;
  starch_oz_avg?: number | null;
  vegetable_oz_avg?: number | null;
  salad_oz_avg?: number | null;
}

export interface LocationRestrictionStat {
  /** The name, which also pairs the rows of two locations. */
  tag: string;
  tag_count: number;
  tag_pct?: number | null;
  category: number;
}

export type LocationRestrictions = Record<'allergen' | 'dietary', LocationRestrictionStat[]>;

/** Daily portions in ounces. */
export type Consumption = Record<'entree' | 'salad' | 'starch' | 'vegetable', number | null>;
