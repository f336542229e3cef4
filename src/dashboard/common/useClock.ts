import { useV3Selector } from '@/dashboard/state/v3State';

/**
 * For a view that depends on the time. The React Compiler would keep the first reading of a clock that is read while
 * drawing; this one is read again with every change of the store.
 */
export const useClock = <Reading extends boolean | number | string>(read: () => Reading): Reading =>
  useV3Selector(read);
