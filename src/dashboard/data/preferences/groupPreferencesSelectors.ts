/** The figures of each card of Location Taste Profile. The compared ones are null while nothing is compared. */

import { createSelector } from '@reduxjs/toolkit';

import { NO_LOCATION } from '@/dashboard/state/constants/menuConstants';
import type { V3State } from '@/dashboard/state/v3State';
import { createFiguresSelector, whileComparing } from './figures';
import {
  type GroupLoad,
  type GroupPreferencesState,
  selectGroupPreferences as selectSlice,
} from './groupPreferencesSlice';
import { LIKED_ACTIVITY } from './preferencesConstants';
import type { Consumption, RecentItemRating } from './preferencesRecords';

type SelectId = (state: V3State) => number;
type Read<Value> = (slice: GroupPreferencesState, locationId: number) => Value | null | undefined;

const selectComparedLocation = (state: V3State) => selectSlice(state).selectedLocation;
const selectComparedId: SelectId = (state) => selectComparedLocation(state).locationId;
const selectCurrentId: SelectId = (state) =>
  selectSlice(state).currentLocationInfo.locationId ?? NO_LOCATION.locationId;

const hasFailed = (kind: GroupLoad, selectId: SelectId) => (state: V3State) =>
  selectSlice(state).loads[`${kind}/${selectId(state)}`]?.status === 'failed';

const figuresOf = <Value>(kind: GroupLoad, read: Read<Value>, selectId: SelectId) =>
  createFiguresSelector((state) => read(selectSlice(state), selectId(state)), hasFailed(kind, selectId));

const currentAndCompared = <Value>(kind: GroupLoad, read: Read<Value>) =>
  [
    figuresOf(kind, read, selectCurrentId),
    whileComparing(selectComparedLocation, figuresOf(kind, read, selectComparedId)),
  ] as const;

export const selectLocationSummary = createFiguresSelector(
  createSelector(
    [(state: V3State) => selectSlice(state).currentLocationInfo],
    (info): { completionPercent: number; consumption: Consumption } | null =>
      info.survey_completion_pct === undefined
        ? null
        : {
            completionPercent: info.survey_completion_pct ?? 0,
            consumption: {
              entree: info.entree_oz_avg ?? null,
              salad: info.salad_oz_avg ?? null,
              starch: info.starch_oz_avg ?? null,
              vegetable: info.vegetable_oz_avg ?? null,
            },
          },
  ),
  hasFailed('info', selectCurrentId),
);

function selectShownItems(state: V3State) {
  const { mostDislikedItems, mostLikedItems, selectedRecentType } = selectSlice(state);
  return (selectedRecentType === LIKED_ACTIVITY ? mostLikedItems : mostDislikedItems)[selectCurrentId(state)];
}

/** The location's liked or disliked dishes, whichever the switch shows, in the form of a user's ratings. */
export const selectLocationDishes = createFiguresSelector(
  createSelector([selectShownItems], (items) =>
    items?.map((item): RecentItemRating => ({ menu_item: item, timestamp: item.timestamp })),
  ),
  hasFailed('dishes', selectCurrentId),
);

export const [selectLocationPartners, selectLocationComparedPartners] = currentAndCompared(
  'partners',
  (slice, id) => (slice.culinaryPartners[id]?.busy ? null : slice.culinaryPartners[id]?.culinaryPartners),
);

export const [selectLocationRestrictions, selectLocationComparedRestrictions] = currentAndCompared(
  'restrictions',
  (slice, id) => slice.dietaryAllergenInfo[id],
);

export const [selectLocationTags, selectLocationComparedTags] = currentAndCompared(
  'tags',
  (slice, id) => slice.topPreferences[id],
);
