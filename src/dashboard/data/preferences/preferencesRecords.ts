/** Preference statistics keep the wire's snake case and the server's order. */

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

export interface RecentItemRating {
  menu_item: { name: string; image_url?: string | null };
  timestamp: string;
}

export interface CulinaryPartnerStats {
  /** Pairs a partner of the user's list with the same one of a location's. */
  id: number;
  name: string;
  description: string;
  image?: string | null;
  last_served?: string | null;
  total_meals: number;
  total_ratings?: number | null;
  /** From 0 to 100. */
  avg_savorix_score?: number | null;
}
