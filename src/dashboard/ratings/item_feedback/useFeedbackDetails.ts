import {
  changeFeedbackDraft,
  dropFeedbackDraft,
  type FeedbackDraft,
  selectFeedbackDraft,
  settleFeedbackDraft,
} from '@/dashboard/data/feedback/feedbackDraftsSlice';
import type { DishOfMeal } from '@/dashboard/data/feedback/feedbackReducers';
import type { UserItemFeedback } from '@/dashboard/state/records';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { dishSaveKey, putOffSave, type Save, scheduleSave } from '../waitingSaves';
import { getReasonsOfChip, type ReasonChip } from './itemReasons';

/** The reasons and the comment of a rated dish: shown at once, saved after a quiet time. */

export interface FeedbackDetails {
  id: number;
  isPositive: boolean;
  reasons: number[];
  userFeedbackComment: string | null;
}

/** The slice that holds a dish's feedback: the quick-rate modal's or a page's. */
export interface FeedbackSource {
  dish: DishOfMeal;
  quietTime: number;
  /** Undefined when the slice doesn't hold the dish any more. */
  selectStored: (state: V3State) => UserItemFeedback | undefined;
  /** Resolves to whether the backend has stored the details. */
  saveDetails: (details: FeedbackDetails) => Save<boolean>;
}

const noReasons: number[] = [];

export const getShownDetails = (stored: UserItemFeedback | null | undefined, draft: FeedbackDraft) => ({
  comment: draft.comment ?? stored?.userFeedbackComment ?? '',
  reasons: draft.reasons ?? stored?.reasons ?? noReasons,
});

const saveDraft =
  (
    { dish, saveDetails, selectStored }: FeedbackSource,
    lastKnown: UserItemFeedback | null | undefined,
  ): Save =>
  async (dispatch, getState) => {
    const stored = selectStored(getState()) ?? lastKnown;
    // The rating was removed meanwhile, or never saved.
    if (!stored?.id) return dispatch(dropFeedbackDraft(dish));

    const sent = selectFeedbackDraft(getState(), dish);
    // A new thumb has already saved or dropped the changes.
    if (sent.comment === undefined && !sent.reasons) return undefined;

    const { comment, reasons } = getShownDetails(stored, sent);
    const isPositive = stored.isPositive === true;
    const isSaved = await dispatch(
      saveDetails({ id: stored.id, isPositive, reasons, userFeedbackComment: comment || null }),
    );
    return dispatch(settleFeedbackDraft({ dish, isSaved, sent }));
  };

const changeDetails =
  (source: FeedbackSource, shown: UserItemFeedback | null | undefined, change: FeedbackDraft) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    const { dish, quietTime, selectStored } = source;
    const save = saveDraft(source, selectStored(getState()) ?? shown);
    dispatch(changeFeedbackDraft({ change, dish }));
    dispatch(scheduleSave(dishSaveKey(dish.mealId, dish.menuItem), quietTime, save));
  };

/** Most props of `MenuItemFeedback`. */
export function useFeedbackDetails(source: FeedbackSource, stored: UserItemFeedback | null | undefined) {
  const dispatch = useV3Dispatch();
  const { dish } = source;
  const key = dishSaveKey(dish.mealId, dish.menuItem);
  const draft = useV3Selector((state) => selectFeedbackDraft(state, dish));
  return {
    ...getShownDetails(stored, draft),
    clearItemFeedbackPatchDebounce: () => putOffSave(key),
    /** Also sends a comment again that was refused. */
    resumeItemFeedbackPatch: () => {
      if (draft.comment !== undefined || draft.reasons) dispatch(changeDetails(source, stored, {}));
    },
    onCommentChange: (comment: string) => {
      dispatch(changeDetails(source, stored, { comment }));
      putOffSave(key);
    },
    onReasonsChange: (chip: Pick<ReasonChip, 'id'>) =>
      dispatch(changeDetails(source, stored, { reasons: getReasonsOfChip(chip) })),
  };
}
