/** The user's feedback on meals and their dishes, as the calendar, the meal details page and the ratings store it. */

/** A user's rating of one dish in one meal. `id` is null while the dish is not rated. */
export interface ItemFeedback {
  id?: number | null;
  menuItem: number;
  /** The meal in which the dish was served. */
  scheduledMeal: number;
  isPositive?: boolean | null;
  reasons?: number[];
  userFeedbackComment?: string | null;
  itemFavoriteId?: number | null;
  orderCount?: number;
  itemOrdered?: boolean;
  name?: string;
  imageUrl?: string | null;
  category?: string;
  vendorName?: string;
  dietaryTags?: number[];
  productType?: string;
  userItemFeedback?: ItemFeedback | null;
}

/** The request body of a dish's feedback. Missing fields aren't sent, so the backend keeps their values. */
export interface ItemFeedbackPayload {
  id?: number | null;
  isPositive?: boolean;
  itemOrdered?: boolean;
  menuItem?: number;
  reasons?: number[];
  scheduledMeal?: number;
  userFeedbackComment?: string | null;
}

/**
 * A user's rating of one meal. `isPositive` is the face: true happy, null neutral, false sad. Without an `id` there is
 * no rating, and `isPositive` is null as well.
 */
export interface MealFeedback {
  meal: number;
  id?: number | null;
  isPositive?: boolean | null;
  reasons?: number[];
  comment?: string | null;
  likedCuration?: boolean;
  uneatenMealId?: number | null;
  isPantrio: boolean;
  hasAnyOrders: boolean;
  mealTime: string;
  addressTimezone: string;
  mealType: string;
  deliveryAddressId: number;
  deliveryAddress?: string;
  vendorName: string;
  cuisineId?: number | null;
  items: ItemFeedback[];
}

/** The part of a meal's rating that the quick-rate modal returns to the page that opened it. */
export type MealExperience = Pick<
  MealFeedback,
  'comment' | 'id' | 'isPositive' | 'reasons' | 'uneatenMealId'
>;
