import { useToday } from '@/dashboard/common/useToday';
import { selectUpcomingOrders } from '@/dashboard/data/orders/upcomingOrdersSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { loadUpcomingOrders } from '../listLoading';
import { useFetchPageData } from '../useFetchPageData';
import { getUpcomingSpan } from '../weeks';

export function useUpcomingOrdersState() {
  const dispatch = useV3Dispatch();
  const { hasFailed, isLoading, orders } = useV3Selector(selectUpcomingOrders);
  const today = useToday();
  const refreshData = () => void dispatch(loadUpcomingOrders());
  useFetchPageData(loadUpcomingOrders());
  return { hasFailed, interval: getUpcomingSpan(today), isLoading, orders, refreshData };
}
