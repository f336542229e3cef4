import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { useClock } from './useClock';

const readToday = () => getToday(DATE_FORMATS.YYYYMMDD);

/** The phone's date as "YYYY-MM-DD". */
export const useToday = (): string => useClock(readToday);
