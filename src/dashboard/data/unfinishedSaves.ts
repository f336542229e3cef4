import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import type { OrderingState } from './ordering/orderSaving';
import { hasRunningSaves, untilRunningSavesEnd } from './savingRequests';

/**
 * A save outlives the page on which it was made. What another screen loads meanwhile would show a dish as not ordered or
 * unrated, and the next tap would save it a second time.
 */

/** The page has a change that is waiting or being saved. */
export const hasUnsavedOrder = ({ isPlacingOrderLoading, orderingItem }: OrderingState): boolean =>
  isPlacingOrderLoading !== null || orderingItem !== null;

/** The same for both pages that take orders. */
export const selectHasUnsavedOrder = ({ dashboard }: V3State): boolean =>
  hasUnsavedOrder(dashboard.calendar) || hasUnsavedOrder(dashboard.mealDetails);

/** An order is waiting or being saved on either page, or a rating or a heart is being saved. */
export const isSaving = (state: V3State): boolean => selectHasUnsavedOrder(state) || hasRunningSaves();

// Operations can't subscribe to the store, so its maker subscribes for them.
const sleepers: (() => void)[] = [];

export const reportStoreChange = (): void => sleepers.splice(0).forEach((wake) => wake());

const nextStoreChange = () => new Promise<void>((wake) => sleepers.push(wake));

/** Ends when `isSaving` no longer holds, whether the saves succeeded or not. */
export async function untilSavesEnd(_: V3Dispatch, getState: () => V3State): Promise<void> {
  while (isSaving(getState())) await (hasRunningSaves() ? untilRunningSavesEnd() : nextStoreChange());
}
