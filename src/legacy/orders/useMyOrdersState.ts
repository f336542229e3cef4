import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';

import { useReload } from '@/ui/pages/useReload';
import { setMyOrders } from '../state/pantrio/calendar/myOrdersOperations';
import { resetMyOrders } from '../state/pantrio/calendar/myOrdersSlice';
import { selectMyOrdersModalState } from '../state/pantrio/pantrioSelectors';
import { getStartOfWeek } from '../state/pantrio/rules/weeks';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import { monthDay } from '../widgets/dateFormatters';

/** Loads the user's orders for the week of this date. All days are collapsed at first. */
export function useMyOrdersState(date: string) {
  const dispatch = useLegacyDispatch();
  const { hasFailed, isBusy, orders } = useLegacySelector(selectMyOrdersModalState);
  const [dayExpandMap, setDayExpandMap] = useState<Record<string, boolean>>({});
  useReload(useIsFocused(), () => dispatch(setMyOrders(date)), hasFailed);
  useLayoutEffect(() => {
    void dispatch(setMyOrders(date));
    return () => void dispatch(resetMyOrders());
  }, [date, dispatch]);
  return {
    dayExpandMap,
    hasFailed,
    isBusy: isBusy ?? true,
    onExpandToggle: (day: string) => setDayExpandMap((open) => ({ ...open, [day]: !open[day] })),
    orders,
    weekStartDate: monthDay(getStartOfWeek(date)),
  };
}
