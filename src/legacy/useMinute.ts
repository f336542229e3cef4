import { readMinute, useClock } from '@/dashboard/common/useClock';

/** The time in milliseconds since 1970, for a view that compares it with deadlines. */
export const useMinute = (): number => useClock(readMinute);
