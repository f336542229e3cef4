import type { V3State } from '@/dashboard/state/v3State';
import type { OrderingState } from './ordering/orderSaving';

/** The page has a change that is waiting or being saved. */
export const hasUnsavedOrder = ({ isPlacingOrderLoading, orderingItem }: OrderingState): boolean =>
  isPlacingOrderLoading !== null || orderingItem !== null;

/** The same for both pages that take orders. */
export const selectHasUnsavedOrder = ({ dashboard }: V3State): boolean =>
  hasUnsavedOrder(dashboard.calendar) || hasUnsavedOrder(dashboard.mealDetails);
