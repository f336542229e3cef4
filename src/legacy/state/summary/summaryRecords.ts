/** Data that both overviews show. The rows keep the backend's field names in snake case. */

export interface ScoreFigures {
  /** 0 to 100. */
  score?: number | null;
  like_count?: number | null;
  dislike_count?: number | null;
  rating_count?: number | null;
}

export interface ScorePoint extends ScoreFigures {
  date: string;
}

/** The user's score beside their office's, with the daily values of both. */
export interface SummaryScore {
  location: ScoreFigures;
  user: ScoreFigures;
  graph_data: { location: ScorePoint[]; user: ScorePoint[] };
}

export interface InfluencerRow {
  /** The colleague's name. */
  user: string | null;
  meals_rated: number;
  comments: number;
}

export interface TopMealRow {
  meal_name: string;
  vendor_name: string;
  vendor_image?: string | null;
  delivery_time?: string | null;
  location_savorix?: { score?: number | null; num_users?: number | null } | null;
  user_savorix?: { score?: number | null; ratings_count?: number | null } | null;
}

export interface TopItemRow {
  name: string;
  vendor_name: string;
  image_url?: string | null;
  net_likes?: number | null;
  user_rating?: number | boolean | null;
}

export interface MealExperienceRow {
  id: number;
  meal_name: string;
  vendor_name: string;
  image_url?: string | null;
  time?: string | null;
  score?: number | null;
}

export interface ItemFeedbackRow {
  id: number;
  is_positive?: boolean | null;
  timestamp?: string | null;
  menu_item: { name: string; image_url?: string | null };
}

/** The charts and lists that both products have. Null until loaded. */
export interface Insights {
  engagement: SummaryScore | null;
  overallSatisfaction: SummaryScore | null;
  savorix: SummaryScore | null;
  topInfluencers: InfluencerRow[] | null;
  topMeals: TopMealRow[] | null;
  topItems: TopItemRow[] | null;
  recentMealFeedback: MealExperienceRow[] | null;
  recentlyLikedItems: ItemFeedbackRow[] | null;
  recentlyDislikedItems: ItemFeedbackRow[] | null;
}

export type InsightName = keyof Insights;

export interface MealScore {
  score?: number | null;
}
