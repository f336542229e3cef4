import type { UserState } from '../../state/profileChanges';
import { startStore } from '../../state/testing/store';
import { v3RootReducer } from '../rootReducer';

/** The dashboard's store as the application has it, with this user signed in. */
export const makeDashboardStore = (user?: UserState) => startStore(v3RootReducer, user);
