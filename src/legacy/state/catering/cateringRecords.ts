/** Catering records keep the backend's field names in snake case. */

export interface CateringVendor {
  id: number;
  name: string;
  image?: string | null;
  description?: string | null;
}

export interface CateringDish {
  id: number;
  /** The id of the dish, which can have several portions. Ratings use this id. */
  base_id: number;
  name: string;
  description?: string | null;
  image?: string | null;
  tags?: number[] | null;
  total_oz?: number | null;
  is_new?: boolean;
  is_spicy?: boolean;
  is_served_at_room_temperature?: boolean;
  display_dietary_tags?: number[];
  display_allergen_tags?: number[];
  /** The user's rating of this dish at an earlier meal. */
  prior_feedback?: { is_positive?: boolean | null; user_feedback_comment?: string | null } | null;
}

/** A meal in the backend's list. */
export interface ScheduledMeal {
  id: number;
  name: string;
  meal_name: string;
  meal_type: string;
  /** An instant as ISO 8601 text. */
  time: string;
  timezone: { time_zone: string };
  /** "Delivered", "In progress", "Locked", or a text that is shown as it is. */
  status: string;
  /** The ids of the meal's cuisines. */
  tags: number[];
  num_people?: number | string | null;
  /** In dollars. */
  price_per_person?: number | string | null;
  vendor: CateringVendor;
  items: CateringDish[];
}

export interface CateringMeal extends ScheduledMeal {
  /** The meal that the calendar scrolls to; at most one in a list. */
  focused: boolean;
}

export interface CateringTeamFeedback {
  id: number;
  /** The `id` of the author's product record. */
  user: number;
  name: string;
  score: number;
  comment: string | null;
  is_positive: boolean | null;
  reasons?: number[] | null;
}

export interface CateringMealDetail extends ScheduledMeal {
  team_feedback?: CateringTeamFeedback[] | null;
  savorix?: { score: number } | 0 | null;
  previous_meal?: number | null;
  next_meal?: number | null;
}
