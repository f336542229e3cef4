import { config } from '@/core/config';
import { isFollowingLink } from '@/core/navigation/deepLinks';
import { getToday, isDaySameOrAfter } from '@/core/values/dates';
import { PREFERENCE_PROFILE_REMINDER_MODAL_LAST_SEEN_KEY } from '../constants/menuConstants';
import { localStorageHelper } from './onceADay';

const DAYS_BETWEEN_REMINDERS = 7;

/** The preference profile's page on the web host. @public */
export const createProfileBuilderUrl = () => `${config.hostUrlBase}/catering_survey`;

/** After following a link, the user is reminded on another day, or at the next start. */
export async function shouldShowPreferenceProfileReminderModal(): Promise<boolean> {
  if (await isFollowingLink()) return false;
  const lastSeen = await localStorageHelper.get<unknown>(PREFERENCE_PROFILE_REMINDER_MODAL_LAST_SEEN_KEY);
  if (typeof lastSeen !== 'string') return true;
  return !isDaySameOrAfter(lastSeen, getToday().subtract(DAYS_BETWEEN_REMINDERS, 'day'));
}
