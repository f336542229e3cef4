import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';

import type { Operation } from '@/core/http/inBackground';
import type { rootReducer } from './rootReducer';

export type LegacyState = ReturnType<typeof rootReducer>;
export type LegacyDispatch = ThunkDispatch<LegacyState, undefined, UnknownAction>;
export type LegacyThunk<Result = Promise<void>> = Operation<LegacyState, Result>;

export const useLegacySelector = useSelector.withTypes<LegacyState>();
export const useLegacyDispatch = useDispatch.withTypes<LegacyDispatch>();
