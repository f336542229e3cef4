/** The common part of the two preference pages' states. */

import { type ActionReducerMapBuilder, createAction } from '@reduxjs/toolkit';

import type { Load, Loads } from '@/core/http/newestLoad';
import type { Activity } from '@/dashboard/data/preferences/preferencesConstants';
import { NO_LOCATION } from '../../constants';
import type { LegacyLocation } from '../app/user';

/** The personal page or the location page, by the key of its state. */
export type Page = 'individualPreferences' | 'groupPreferences';

/** An office of the company, or `NO_LOCATION`. */
export type ComparedLocation = Pick<LegacyLocation, 'id' | 'label' | 'name'>;

export const isComparing = ({ id }: ComparedLocation) => id !== NO_LOCATION.id;

export type Subject = 'dishes' | 'partners' | 'restrictions' | 'tags';

/** With an id, the data of that location. Without one, the user's. */
export type LoadName = Subject | `${Subject}/${number}` | 'comparedPartners' | 'companyLocations' | 'info';

export interface PageState {
  /** The product and the office of the last set-up. */
  scope: string | null;
  selectedLocation: ComparedLocation;
  /** The open tab of the dishes. */
  selectedRecentType: Activity;
  /** The open tab of the culinary partners. */
  topPartners: Activity;
  loads: Loads<LoadName>;
}

export const initialPageState: PageState = {
  scope: null,
  selectedLocation: NO_LOCATION,
  selectedRecentType: 'liked',
  topPartners: 'liked',
  loads: {},
};

const pageAction = <Payload>(name: string) =>
  createAction<Payload & { page: Page }>(`dashboard/catering/preferences/${name}`);

export const scopeEntered = pageAction<{ scope: string }>('scopeEntered');
export const comparisonChosen = pageAction<{ location: ComparedLocation }>('comparisonChosen');
export const setSelectedRecentType = pageAction<{ type: Activity }>('setSelectedRecentType');
export const setTopPartners = pageAction<{ type: Activity }>('setTopPartners');
export const loadChanged = pageAction<Load & { name: LoadName }>('loadChanged');

export function addPageCases<State extends PageState>(
  builder: ActionReducerMapBuilder<State>,
  page: Page,
): void {
  builder
    .addCase(scopeEntered, (state, { payload }) => {
      if (payload.page !== page || payload.scope === state.scope) return;
      state.scope = payload.scope;
      state.selectedLocation = NO_LOCATION;
    })
    .addCase(comparisonChosen, (state, { payload }) => {
      if (payload.page === page) state.selectedLocation = payload.location;
    })
    .addCase(setSelectedRecentType, (state, { payload }) => {
      if (payload.page === page) state.selectedRecentType = payload.type;
    })
    .addCase(setTopPartners, (state, { payload }) => {
      if (payload.page === page) state.topPartners = payload.type;
    })
    .addCase(loadChanged, (state, { payload: { id, name, status, ...payload } }) => {
      if (payload.page === page) state.loads[name] = { id, status };
    });
}
