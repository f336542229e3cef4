import { useStore } from 'react-redux';

import { navigate } from '@/core/navigation/navigation';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import type { LegacyState } from '../../state/store';
import { useLeaveOrder } from './LeaveQuestion';

/** Opens a meal from a screen that may cover another one with unsaved changes. */
export function useOpenMeal() {
  const store = useStore<LegacyState>();
  const leaveOrder = useLeaveOrder();
  return (mealId: number) => {
    const open = () => navigate('PantrioMealDetails', { mealId });
    if (selectOrderModal(store.getState()).mealId === mealId) open();
    else leaveOrder(open);
  };
}
