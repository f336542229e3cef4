import { createSelector } from '@reduxjs/toolkit';

import { TEAM_FEEDBACK_TABS } from '@/dashboard/data/meal_details/mealDetailsConstants';
import { selectMealDetailTeamRatingsAndComments } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import type { TeamRatingComment } from '@/dashboard/data/meals/mealServicesApi';
import type { V3State } from '@/dashboard/state/v3State';

export type TeamFeedbackTab = (typeof TEAM_FEEDBACK_TABS)[keyof typeof TEAM_FEEDBACK_TABS];

export interface TeamEntry extends TeamRatingComment {
  /** The entry's position in the whole list, because the backend sends nothing unique. */
  key: string;
  username: string;
}

export const selectTeamEntries = createSelector(
  (state: V3State) => selectMealDetailTeamRatingsAndComments(state).data,
  (data): TeamEntry[] =>
    data.map((entry, index) => ({ ...entry, key: String(index), username: entry.username ?? '' })),
);

/** What an empty list says while no search has narrowed it. */
export function selectEmptyMessage(state: V3State): string {
  const { data, error } = selectMealDetailTeamRatingsAndComments(state);
  return error !== null && data.length === 0 ? 'Something went wrong' : 'There are currently no ratings';
}

/** No chosen meal means all partners. */
export const filterByTabAndPartners = (entries: TeamEntry[], tab: TeamFeedbackTab, mealIds: number[]) =>
  entries.filter(({ mealId, menuItemName }) => {
    const kind = menuItemName ? TEAM_FEEDBACK_TABS.MENU_ITEMS : TEAM_FEEDBACK_TABS.MEAL_EXPERIENCE;
    return (
      (tab === TEAM_FEEDBACK_TABS.ALL || tab === kind) && (mealIds.length === 0 || mealIds.includes(mealId))
    );
  });

export const filterByName = (entries: TeamEntry[], text: string) =>
  entries.filter(({ username }) => username.toLowerCase().includes(text.toLowerCase()));
