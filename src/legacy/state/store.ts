import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';

import type { rootReducer } from './rootReducer';

export type LegacyState = ReturnType<typeof rootReducer>;
export type LegacyDispatch = ThunkDispatch<LegacyState, undefined, UnknownAction>;
export type LegacyThunk<Result = Promise<void>> = ThunkAction<Result, LegacyState, undefined, UnknownAction>;

export const useLegacySelector = useSelector.withTypes<LegacyState>();
export const useLegacyDispatch = useDispatch.withTypes<LegacyDispatch>();
