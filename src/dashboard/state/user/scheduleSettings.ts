import { PRODUCT_TYPES } from '../constants/menuConstants';
import type { ProductType } from '../records';

export interface WorkDay {
  /** In the backend's numbering: Sunday 1 to Saturday 7. */
  dayOfWeek: number;
  /** "HH:mm:ss"; null for the whole day. */
  startTime: string | null;
  endTime: string | null;
  locationId: number;
}

export interface OutOfOfficeRange {
  startDate: string;
  endDate: string;
}

export interface ScheduleSettings {
  /** Null when the user has no schedule, or when it couldn't be loaded. */
  id: number | null;
  primaryLocationId: number | null;
  /** The menu that is shown first where a meal service offers both. */
  defaultProductView: ProductType;
  workDays: WorkDay[];
  outOfOfficeDays: OutOfOfficeRange[];
}

export const DEFAULT_SCHEDULE: ScheduleSettings = {
  id: null,
  primaryLocationId: null,
  defaultProductView: PRODUCT_TYPES.REFECTRA,
  workDays: [],
  outOfOfficeDays: [],
};

/** Monday to Friday. The caller adds the location to its copy. */
export const DEFAULT_WORK_DAYS: readonly Omit<WorkDay, 'locationId'>[] = [2, 3, 4, 5, 6].map((dayOfWeek) => ({
  dayOfWeek,
  startTime: null,
  endTime: null,
}));

export const MY_SCHEDULE_SETTINGS_SECTION_DESCRIPTIONS = {
  defaultView:
    'Select your preferred default calendar view: Choose between menu styles, and this will be your initial setting, but you can switch views anytime.',
  myDefaultSchedule:
    'Select the default view for your meals which offer both Refectra and Pantrio options. This setting determines your initial view, but you can easily switch between them on your calendar with just one click.',
  outOfOfficeDays:
    "Select dates for when you won't be at the office, such as holidays or vacation days, to prevent meal reminders during those times.",
  primaryLocation:
    'The office location you work at most often. It is used as the default office for your working location.',
} as const;

/** @public */
export const TIME_PERIOD_OPTIONS = [
  { label: 'AM', value: 'AM' },
  { label: 'PM', value: 'PM' },
] as const;

/** @public */
export const PRODUCT_TYPE_DESCRIPTIONS: Record<ProductType, string> = {
  refectra: 'Refectra meals - simply show up and enjoy!',
  pantrio: 'Boxed-style meals – order your own meal for a personalized dining experience!',
};
