import { useIsFocused } from '@react-navigation/native';

import { refreshCalendar } from '@/dashboard/common/reloadCalendar';
import { selectHasUnsavedOrder } from '@/dashboard/data/ordering/orderSaving';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';

/** Loads the day or the week again once it may be outdated, and no order is on its way. */
export function useCalendarReload(): void {
  const dispatch = useV3Dispatch();
  const isFocused = useIsFocused();
  const isSaving = useV3Selector(selectHasUnsavedOrder);
  useReload(isFocused && !isSaving, () => dispatch(refreshCalendar));
}
