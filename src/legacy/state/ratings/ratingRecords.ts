import type { Product } from '../app/user';

/** The user's rating of a dish. A save contains only the changed fields. */
export interface UserFeedback {
  is_positive?: boolean | null;
  user_feedback_comment?: string | null;
}

/** A rating as the backend stores it. */
export interface ItemFeedback extends UserFeedback {
  id: number;
  menu_item: number;
}

/** A rating as the screens show it: the stored one, with all unsaved changes. */
export interface ClientSessionRating extends UserFeedback {
  /** Absent until the rating has been saved once. */
  id?: number;
  /** Whether a change is waiting to be saved. */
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
  /** The comment that the sheet shows at first. */
  userFeedbackComment: string | null | undefined;
  /** Saves the comment. Rejects if that fails. */
  handleSubmit: ((comment: string) => Promise<unknown>) | null;
}
