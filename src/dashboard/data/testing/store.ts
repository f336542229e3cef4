import type { UserState } from '@/dashboard/state/profileChanges';
import { startStore } from '@/dashboard/state/testing/store';
import { v3RootReducer } from '../rootReducer';

/** The dashboard's store as the application has it, with this user signed in. */
export const makeDashboardStore = (user?: UserState) => startStore(v3RootReducer, user);
