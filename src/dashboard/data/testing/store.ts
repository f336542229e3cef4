import { startStore } from '@/dashboard/state/testing/store';
import type { UserState } from '@/dashboard/state/user/profileChanges';
import { v3RootReducer } from '../rootReducer';

/** The dashboard's store as the application has it, with this user signed in. */
export const makeDashboardStore = (user?: UserState) => startStore(v3RootReducer, user);
