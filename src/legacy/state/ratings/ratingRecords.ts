import type { Product } from '../app/user';

/** What a user says about a dish. A save carries only the fields that changed. */
export interface UserFeedback {
  is_positive?: boolean | null;
  user_feedback_comment?: string | null;
}

/** A rating as the server stores it. */
export interface ItemFeedback extends UserFeedback {
  id: number;
  menu_item: number;
}

/** A rating as the screens show it: the stored one, with the changes that are on their way over it. */
export interface ClientSessionRating extends UserFeedback {
  /** Absent until the rating has been saved once. */
  id?: number;
  /** A change is waiting to be saved. */
  busy: boolean;
  /** When that change was made, in milliseconds since 1970. */
  timestamp?: number;
}

export interface RatedMeal {
  product: Product;
  meal_id: number;
}

export interface RatedDish extends RatedMeal {
  /** A Pantrio dish's `id`, a catering dish's `base_id`. */
  item_id: number;
}

export interface UserFeedbackCommentModal {
  isVisible: boolean;
  /** The comment that the sheet starts with. */
  userFeedbackComment: string | null | undefined;
  /** Saves the comment, and rejects when that failed. */
  handleSubmit: ((comment: string) => Promise<unknown>) | null;
}
