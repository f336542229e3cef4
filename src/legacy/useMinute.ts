import { useClock } from '@/dashboard/common/useClock';

const MINUTE = 60_000;

/** Deadlines fall on whole minutes, so the middle of this minute is on the same side of them as now. */
const readMinute = () => (Math.floor(Date.now() / MINUTE) + 0.5) * MINUTE;

/** The time in milliseconds since 1970, for a view that compares it with deadlines. */
export const useMinute = (): number => useClock(readMinute);
