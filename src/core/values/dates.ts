/**
 * All date and time handling. No other module imports the library underneath. A text "YYYY-MM-DD" is a calendar day and
 * stays that day in every zone. Everything else is an instant, read in the device's zone unless another one is given.
 * Weeks run Monday to Sunday.
 */
import { DateTime, IANAZone, Settings } from 'luxon';

// Otherwise Luxon asks the system for its language, which takes 90 ms of the start on a slow processor. Only
// `getTimeAgo` uses Luxon's texts, and it is always English.
Settings.defaultLocale = 'en-US';

export const DATE_FORMATS = {
  YYYYMMDD: 'YYYY-MM-DD',
  MMDD: 'MM/DD',
  MMDDYY: 'MM/DD/YY',
  MMDDYYYY: 'MM/DD/YYYY',
  MD: 'M/D',
  MDD: 'M/DD',
  MMMDo: 'MMM Do',
  MMMMDO: 'MMMM Do',
  MMMDDYYYY: 'MMM DD, YYYY',
  ddd: 'ddd',
  dddd: 'dddd',
  dddMMDD: 'ddd, MM/DD',
  ddddMMDD: 'dddd, MM/DD',
  DDDMMDD: 'ddd, MM/DD',
  DDDDMMDD: 'dddd, MM/DD',
};

export const TIME_FORMATS = {
  HHMMSS: 'HH:mm:ss',
  HHMM: 'HH:mm',
  hhmmA: 'hh:mm A',
  hmmA: 'h:mm A',
  hh: 'hh',
  mm: 'mm',
  A: 'A',
};

export const MONTH_NAMES = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];

export const WEEKDAY_NAMES = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

export type DateInput = DateValue | Date | number | string;

/** A point in time, viewed in one zone. Its methods return new values. */
export interface DateValue {
  format(pattern: string): string;
  /** Calendar steps: a day later is the same time of day, also when the clocks change in between. */
  add(amount: number, unit: DateUnit): DateValue;
  subtract(amount: number, unit: DateUnit): DateValue;
  startOfWeek(): DateValue;
  endOfWeek(): DateValue;
  /** From `other` to this value: milliseconds, or whole seconds, or calendar days. */
  diff(other: DateInput, unit?: 'seconds' | 'days'): number;
  isSame(other: DateInput, granularity?: 'day'): boolean;
  isBefore(other: DateInput, granularity?: 'day'): boolean;
  isAfter(other: DateInput, granularity?: 'day'): boolean;
  isSameOrBefore(other: DateInput, granularity?: 'day'): boolean;
  isSameOrAfter(other: DateInput, granularity?: 'day'): boolean;
  /** 0 is Sunday, 6 is Saturday. */
  day(): number;
  toDate(): Date;
  valueOf(): number;
}

export type DateUnit = 'day' | 'week' | 'month';

export interface MonthYear {
  /** 1 is January. */
  month: number;
  year: number;
}

export interface MonthYearOption extends MonthYear {
  label: string;
  value: string;
  startDate: string;
  endDate: string;
}

const DAY = 86_400_000;
const QUARTER_HOUR = 900_000;
/** The library's name for the zone that the device is set to. */
const DEVICE = 'system';

/**
 * Keeps results, because a day's dishes need the same few conversions thousands of times, and zones are slow on phones.
 */
function remember<Key, Value>(compute: (key: Key) => Value): (key: Key) => Value {
  const known = new Map<Key, Value>();
  return (key) => {
    let value = known.get(key);
    if (value === undefined) {
      value = compute(key);
      if (known.size >= 1000) known.clear();
      known.set(key, value);
    }
    return value;
  };
}

const knownZone = remember((name: string) => (IANAZone.create(name).isValid ? name : DEVICE));

// Clocks only change on a quarter of an hour, so the offset from UTC holds until the next one.
const minutesFromUtcIn = remember((zone: string) =>
  remember((quarter: number) => IANAZone.create(zone).offset(quarter * QUARTER_HOUR)),
);

/** The first zone takes a slow processor 100 ms, best spent while waiting for the network. */
export const preloadTimeZones = () => void minutesFromUtcIn('UTC')(0);

const readDateTime = remember((text: string) => DateTime.fromISO(text).toMillis());

const isDay = (date: DateInput): date is string => typeof date === 'string' && /^\d{4}-\d\d-\d\d$/.test(date);

function toInstant(date: DateInput, zone = DEVICE): number {
  if (isDay(date)) return DateTime.fromISO(date, { zone }).toMillis();
  return typeof date === 'string' ? readDateTime(date) : date.valueOf();
}

/** Local time as milliseconds whose UTC fields are the local clock's fields. */
function toClock(date: DateInput, zone = DEVICE): number {
  if (isDay(date)) return Date.parse(date);
  const instant = toInstant(date);
  const minutes =
    zone === DEVICE
      ? -new Date(instant).getTimezoneOffset()
      : minutesFromUtcIn(zone)(Math.floor(instant / QUARTER_HOUR));
  return instant + minutes * 60_000;
}

/** Days since 1970 on the calendar of that zone. */
const toDayNumber = (date: DateInput, zone?: string) => Math.floor(toClock(date, zone) / DAY);

const toWeekday = (clock: number) => new Date(clock).getUTCDay();

function ordinal(day: number): string {
  const ending = day > 10 && day < 14 ? undefined : ['', 'st', 'nd', 'rd'][day % 10];
  return `${day}${ending || 'th'}`;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');
const twelveHours = (clock: Date) => clock.getUTCHours() % 12 || 12;
const monthName = (clock: Date) => MONTH_NAMES[clock.getUTCMonth()] ?? '';
const weekdayName = (clock: Date) => WEEKDAY_NAMES[clock.getUTCDay()] ?? '';
const marker = (clock: Date) => (clock.getUTCHours() < 12 ? 'AM' : 'PM');

/** Longer tokens first, because the first match is taken. */
const LETTERS: Record<string, (clock: Date) => string | number> = {
  YYYY: (clock) => String(clock.getUTCFullYear()).padStart(4, '0'),
  YY: (clock) => twoDigits(clock.getUTCFullYear() % 100),
  MMMM: monthName,
  MMM: (clock) => monthName(clock).slice(0, 3),
  MM: (clock) => twoDigits(clock.getUTCMonth() + 1),
  M: (clock) => clock.getUTCMonth() + 1,
  Do: (clock) => ordinal(clock.getUTCDate()),
  DD: (clock) => twoDigits(clock.getUTCDate()),
  D: (clock) => clock.getUTCDate(),
  dddd: weekdayName,
  ddd: (clock) => weekdayName(clock).slice(0, 3),
  HH: (clock) => twoDigits(clock.getUTCHours()),
  hh: (clock) => twoDigits(twelveHours(clock)),
  h: twelveHours,
  mm: (clock) => twoDigits(clock.getUTCMinutes()),
  ss: (clock) => twoDigits(clock.getUTCSeconds()),
  A: marker,
  a: (clock) => marker(clock).toLowerCase(),
};

/** Text in square brackets is literal. */
const LETTER = new RegExp(`\\[(.*?)\\]|${Object.keys(LETTERS).join('|')}`, 'g');

const writerOf = remember((pattern: string) =>
  remember((clock: number) => {
    if (Number.isNaN(clock)) return '';
    const date = new Date(clock);
    return pattern.replace(LETTER, (letters, asItIs?: string) => asItIs ?? String(LETTERS[letters]?.(date)));
  }),
);

const write = (clock: number, pattern: string) => writerOf(pattern)(clock);

/** Our tokens in the library's spelling. Numbers may be typed with or without a leading zero. */
const READING_LETTERS: Record<string, string> = {
  YYYY: 'yyyy',
  YY: 'yy',
  MM: 'M',
  DD: 'd',
  D: 'd',
  dddd: 'cccc',
  ddd: 'ccc',
  HH: 'H',
  hh: 'h',
  mm: 'm',
  ss: 's',
  A: 'a',
};

function read(text: string, pattern: string, zone: string): number {
  const letters = pattern.replace(LETTER, (letter) => READING_LETTERS[letter] ?? letter);
  return DateTime.fromFormat(text, letters, { locale: 'en-US', zone }).toMillis();
}

function dateValue(instant: number, zone = DEVICE): DateValue {
  const compare = (other: DateInput, granularity?: 'day') =>
    granularity === 'day'
      ? toDayNumber(instant, zone) - toDayNumber(other, zone)
      : instant - toInstant(other, zone);
  const add = (amount: number, unit: DateUnit) =>
    move(instant, (local) => local.plus({ [unit]: amount }), zone);
  return {
    format: (pattern) => write(toClock(instant, zone), pattern),
    add,
    subtract: (amount, unit) => add(-amount, unit),
    startOfWeek: () => move(instant, (local) => local.startOf('week'), zone),
    endOfWeek: () => move(instant, (local) => local.endOf('week'), zone),
    diff: (other, unit) => {
      if (unit === 'days') return compare(other, 'day');
      return unit === 'seconds' ? Math.trunc(compare(other) / 1000) : compare(other);
    },
    isSame: (other, granularity) => compare(other, granularity) === 0,
    isBefore: (other, granularity) => compare(other, granularity) < 0,
    isAfter: (other, granularity) => compare(other, granularity) > 0,
    isSameOrBefore: (other, granularity) => compare(other, granularity) <= 0,
    isSameOrAfter: (other, granularity) => compare(other, granularity) >= 0,
    day: () => toWeekday(toClock(instant, zone)),
    toDate: () => new Date(instant),
    valueOf: () => instant,
  };
}

function move(date: DateInput, change: (local: DateTime) => DateTime, zone = DEVICE): DateValue {
  return dateValue(change(DateTime.fromMillis(toInstant(date, zone), { zone })).toMillis(), zone);
}

export function formatDate(date: DateInput, format = 'M/D/YY'): string {
  return write(toClock(date), format);
}

/** Falls back to the device's zone when the given one is missing or unknown. */
export function formatDateWithTimezone(view: {
  date: DateInput;
  format: string;
  timezoneValue: string;
}): string {
  return write(toClock(view.date, knownZone(view.timezoneValue)), view.format);
}

export function timeZoneAwareTime({
  time,
  timezone,
}: {
  time?: DateInput | null;
  timezone: string;
}): DateValue {
  const zone = knownZone(timezone);
  return dateValue(toInstant(time ?? Date.now(), zone), zone);
}

/** Converts a time of day to another format. Seconds that the input format doesn't name are ignored. */
export function formatTime(time: string, outputFormat: string, inputFormat: string): string {
  const text = inputFormat.includes('ss') ? time : time.replace(/^(\d+:\d+):\d+/, '$1');
  return write(read(text, inputFormat, 'utc'), outputFormat);
}

export function getToday(): DateValue;
export function getToday(format: string): string;
export function getToday(format?: string): DateValue | string {
  const today = dateValue(Date.now());
  return format === undefined ? today : today.format(format);
}

export function toDateObject(date: DateInput, format?: string): Date {
  return new Date(typeof date === 'string' && format ? read(date, format, DEVICE) : toInstant(date));
}

export function getDateValueOrToday(date?: DateInput | null): DateValue {
  return dateValue(toInstant(date ?? Date.now()));
}

export const getWeekStart = (date: DateInput) => move(date, (local) => local.startOf('week'));
export const getWeekEnd = (date: DateInput) => move(date, (local) => local.endOf('week'));
export const addWeeks = (date: DateInput, count: number) =>
  move(date, (local) => local.plus({ weeks: count }));
export const addMonth = (date: DateInput) => move(date, (local) => local.plus({ months: 1 }));
export const subtractMonth = (date: DateInput) => move(date, (local) => local.minus({ months: 1 }));

/** The earliest date that can be today at an office. West of the phone's zone it may still be yesterday. */
export const getEarliestToday = (today: DateInput): string =>
  move(today, (local) => local.minus({ days: 1 })).format(DATE_FORMATS.YYYYMMDD);

/** Monday and Sunday as "YYYY-MM-DD". It only counts days, so it is fast enough for every meal of a month. */
export function getWeekRange(date: DateInput, weeksLater = 0): { startDate: string; endDate: string } {
  const day = toDayNumber(date);
  const monday = day - ((toWeekday(day * DAY) + 6) % 7) + weeksLater * 7;
  return {
    startDate: write(monday * DAY, DATE_FORMATS.YYYYMMDD),
    endDate: write((monday + 6) * DAY, DATE_FORMATS.YYYYMMDD),
  };
}

export function getAllDaysInTheWeek(date: DateInput): DateValue[] {
  const monday = getWeekStart(date);
  return [0, 1, 2, 3, 4, 5, 6].map((days) => monday.add(days, 'day'));
}

export function getAllDatesInTheRange(range: {
  startDate: DateInput;
  endDate: DateInput;
  format: string;
  /** 0 is Sunday, 6 is Saturday. */
  specificDay?: number;
}): string[] {
  const dates: string[] = [];
  const last = toDayNumber(range.endDate);
  for (let day = toDayNumber(range.startDate); day <= last; day += 1) {
    if (range.specificDay === undefined || toWeekday(day * DAY) === range.specificDay) {
      dates.push(write(day * DAY, range.format));
    }
  }
  return dates;
}

export function getNextISOWeek(date: DateInput): { startDate: string } {
  return { startDate: getWeekRange(date, 1).startDate };
}

/** The full weeks that cover the month. */
export function getIsoMonthStartAndEnd(date: DateInput) {
  const start = getWeekStart(move(date, (local) => local.startOf('month')));
  const end = getWeekEnd(move(date, (local) => local.endOf('month')));
  return {
    startDate: start.format(DATE_FORMATS.YYYYMMDD),
    endDate: end.format(DATE_FORMATS.YYYYMMDD),
    numOfWeeks: (end.diff(start, 'days') + 1) / 7,
  };
}

/** @public */
export const getDurationInwWeeks = (milliseconds: number) => milliseconds / (7 * DAY);

/** The hours (0 to 23) and minutes (0 to 59) that a countdown shows. */
export function timeDuration(amount: number, _unit: 'seconds'): { hours(): number; minutes(): number } {
  return {
    hours: () => Math.trunc(amount / 3600) % 24 || 0,
    minutes: () => Math.trunc(amount / 60) % 60 || 0,
  };
}

export const getMonth = (date: DateInput) => formatDate(date, 'MMMM');
export const getYear = (date: DateInput) => new Date(toClock(date)).getUTCFullYear();

export function getMonthYearFromDate(date: DateInput): MonthYearOption {
  const clock = new Date(toClock(date));
  const [year, month] = [clock.getUTCFullYear(), clock.getUTCMonth()];
  const [first, last] = [Date.UTC(year, month), Date.UTC(year, month + 1, 0)];
  return {
    month: month + 1,
    year,
    label: write(first, 'MMMM YYYY'),
    value: write(first, 'YYYY-MM'),
    startDate: write(first, DATE_FORMATS.YYYYMMDD),
    endDate: write(last, DATE_FORMATS.YYYYMMDD),
  };
}

export const isSameMonthYear = (first: MonthYear, second: MonthYear): boolean =>
  first.month === second.month && first.year === second.year;

/** Twelve months, the latest first. */
export function getMonthYears({
  excludeNextMonth,
  today = Date.now(),
}: {
  excludeNextMonth: boolean;
  isMobile?: boolean;
  today?: DateInput;
}): MonthYearOption[] {
  const latest = move(today, (local) => local.startOf('month').plus({ months: excludeNextMonth ? 0 : 1 }));
  return Array.from({ length: 12 }, (_, index) => getMonthYearFromDate(latest.subtract(index, 'month')));
}

/** Counts whole days: what was ordered today at noon isn't "14 hours ago". */
export function getTimeAgo(date: DateInput): string {
  if (isDay(date) && isToday(date)) return 'today';
  const now = isDay(date) ? toInstant(getToday(DATE_FORMATS.YYYYMMDD)) : Date.now();
  const then = toInstant(date);
  if (Math.abs(now - then) < 60_000) return 'just now';
  return DateTime.fromMillis(then, { locale: 'en-US' }).toRelative({ base: DateTime.fromMillis(now) }) ?? '';
}

/** With a zone, both the date and today are taken there. */
export function isToday(date: DateInput, timezone?: string): boolean {
  const zone = timezone ? knownZone(timezone) : DEVICE;
  return toDayNumber(date, zone) === toDayNumber(Date.now(), zone);
}

export function isBeforeToday(date: DateInput, timezone?: string): boolean {
  const zone = timezone ? knownZone(timezone) : DEVICE;
  return toDayNumber(date, zone) < toDayNumber(Date.now(), zone);
}

export const isSameDay = (first: DateInput, second: DateInput) => toDayNumber(first) === toDayNumber(second);
export const isDaySameOrAfter = (first: DateInput, second: DateInput) =>
  toDayNumber(first) >= toDayNumber(second);
export const isDaySameOrBefore = (first: DateInput, second: DateInput) =>
  toDayNumber(first) <= toDayNumber(second);

export function isDateWithinRange(range: {
  date: DateInput;
  startDate: DateInput;
  endDate: DateInput;
}): boolean {
  return isDaySameOrAfter(range.date, range.startDate) && isDaySameOrBefore(range.date, range.endDate);
}

export const isDateAWeekend = (date: DateInput) => [0, 6].includes(toWeekday(toClock(date)));

/** At the weekend the next Monday, "YYYY-MM-DD". */
export const skipWeekend = (date: string): string =>
  isDateAWeekend(date) ? getNextISOWeek(date).startDate : date;

/** The backend counts weekdays from Sunday = 1, the phone from Sunday = 0. */
export const jsToDjangoDayOfWeek = (weekday: number) => weekday + 1;
