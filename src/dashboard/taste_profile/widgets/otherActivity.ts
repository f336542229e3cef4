/*
 * Swaps liked and disliked; any value other than liked gives liked.
 */
import {
  type Activity,
  DISLIKED_ACTIVITY,
  LIKED_ACTIVITY,
} from '@/dashboard/data/preferences/preferencesConstants';

export const getOtherActivity = (shown: Activity): Activity =>
  shown === LIKED_ACTIVITY ? DISLIKED_ACTIVITY : LIKED_ACTIVITY;
