/** The figures of each card of My Taste Profile. The compared ones are null while nothing is compared. */

import { createSelector } from '@reduxjs/toolkit';

import { holdsAnswer } from '@/core/http/newestLoad';
import type { V3State } from '@/dashboard/state/v3State';
import { createFiguresSelector, whileComparing } from './figures';
import {
  type IndividualLoad,
  selectIndividualPreferences as selectSlice,
} from './individualPreferencesSlice';
import { LIKED_ACTIVITY } from './preferencesConstants';
import type { Consumption } from './preferencesRecords';

const hasFailed = (load: IndividualLoad) => (state: V3State) =>
  selectSlice(state).loads[load]?.status === 'failed';

/** Null for an empty list that hasn't been loaded yet, so that it doesn't read as "none". */
const ifKnown = <Row>(state: V3State, load: IndividualLoad, rows: Row[] | null) =>
  rows?.length || holdsAnswer(selectSlice(state).loads[load]) ? rows : null;

const selectComparedLocation = (state: V3State) => selectSlice(state).selectedLocation;

export const selectUserConsumption = createFiguresSelector(
  createSelector(
    [(state: V3State) => ifKnown(state, 'surveys', selectSlice(state).userSurveyData)],
    (surveys): Consumption | null =>
      surveys && {
        entree: surveys[0]?.entreeOz ?? null,
        salad: surveys[0]?.saladOz ?? null,
        starch: surveys[0]?.starchOz ?? null,
        vegetable: surveys[0]?.vegetableOz ?? null,
      },
  ),
  hasFailed('surveys'),
);

/** The user's liked or disliked dishes, whichever the switch shows. */
export const selectUserDishes = createFiguresSelector((state) => {
  const { recentlyDislikedItems, recentlyLikedItems, selectedRecentType } = selectSlice(state);
  return ifKnown(
    state,
    'dishes',
    selectedRecentType === LIKED_ACTIVITY ? recentlyLikedItems : recentlyDislikedItems,
  );
}, hasFailed('dishes'));

export const selectUserPartners = createFiguresSelector((state) => {
  const { busy, culinaryPartners } = selectSlice(state).culinaryPartners.user;
  return busy ? null : ifKnown(state, 'partners', culinaryPartners);
}, hasFailed('partners'));

export const selectUserComparedPartners = whileComparing(
  selectComparedLocation,
  createFiguresSelector(
    (state) => selectSlice(state).culinaryPartners.location.culinaryPartners,
    hasFailed('comparedPartners'),
  ),
);

export const selectUserTags = createFiguresSelector((state) => {
  const { user } = selectSlice(state).topPreferences;
  return user.taste ? user : null;
}, hasFailed('tags'));

export const selectUserComparedTags = whileComparing(
  selectComparedLocation,
  createFiguresSelector(
    (state) => selectSlice(state).topPreferences.locations?.[selectComparedLocation(state).locationId],
    (state) =>
      hasFailed('tags')(state) ||
      selectSlice(state).failedLocationIds.includes(selectComparedLocation(state).locationId),
  ),
);
