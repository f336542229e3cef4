import { createSelector } from '@reduxjs/toolkit';

import { NO_LOCATION } from '@/dashboard/state/constants/menuConstants';
import type { V3State } from '@/dashboard/state/v3State';
import type { ComparedLocation } from './preferencesConstants';

/** What a card has to show. */
export type Figures<Value> =
  | { status: 'loading' | 'failed'; value?: undefined }
  | { status: 'ready'; value: Value };

type Selector<Value> = (state: V3State) => Value;

/** Figures held from before stay when a reload fails. */
export const createFiguresSelector = <Value>(
  selectValue: Selector<Value | null | undefined>,
  selectHasFailed: Selector<boolean>,
): Selector<Figures<Value>> =>
  createSelector([selectValue, selectHasFailed], (value, hasFailed): Figures<Value> =>
    value == null ? { status: hasFailed ? 'failed' : 'loading' } : { status: 'ready', value },
  );

export const isComparing = ({ locationId }: ComparedLocation) => locationId !== NO_LOCATION.locationId;

/** Null while nothing is compared. */
export const whileComparing =
  <Value>(selectLocation: Selector<ComparedLocation>, selectFigures: Selector<Figures<Value>>) =>
  (state: V3State) =>
    isComparing(selectLocation(state)) ? selectFigures(state) : null;
