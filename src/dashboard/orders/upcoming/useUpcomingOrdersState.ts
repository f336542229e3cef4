import { getEarliestToday } from '@/core/values/dates';
import { useToday } from '@/dashboard/common/useToday';
import { selectUpcomingOrders } from '@/dashboard/data/orders/upcomingOrdersSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { loadUpcomingOrders } from '../listLoading';
import { useFetchPageData } from '../useFetchPageData';
import { generateUpcomingOrderInterval } from '../weeks';

export function useUpcomingOrdersState() {
  const dispatch = useV3Dispatch();
  const { hasFailed, isLoading, orders } = useV3Selector(selectUpcomingOrders);
  const today = useToday();
  const interval = generateUpcomingOrderInterval(today);
  const refreshData = () => void dispatch(loadUpcomingOrders());
  useFetchPageData(refreshData, interval);
  return {
    hasFailed,
    interval: { ...interval, startDate: getEarliestToday(today) },
    isLoading,
    orders,
    refreshData,
  };
}
