import { build_url, get, post, put, readAnswer, type RequestOptions } from '@/core/http/http';
import { createOnce } from '@/core/http/lostAnswers';
import { camel_to_snake, snakeToCamel } from '@/core/values/keyCase';
import { DEFAULT_SCHEDULE, type ScheduleSettings } from './scheduleSettings';
import { getUserData } from './userApi';

const SCHEDULE_PATH = '/api/v5/dashboard/user_schedule';

interface ScheduleId {
  userScheduleId: number;
}

async function readSchedule(response: Response, context: string): Promise<ScheduleSettings> {
  const schedule = snakeToCamel<ScheduleSettings>(await readAnswer(response, context));
  // The backend sends null or an empty text if the user has never chosen a product.
  return {
    ...schedule,
    defaultProductView: schedule.defaultProductView || DEFAULT_SCHEDULE.defaultProductView,
  };
}

export async function getScheduleSettings({
  cookies,
  userScheduleId,
}: RequestOptions & ScheduleId): Promise<ScheduleSettings> {
  const response = await get(build_url(`${SCHEDULE_PATH}/${userScheduleId}`), { cookies });
  const context = `get user schedules api call failed with userScheduleId ${userScheduleId}`;
  return readSchedule(response, context);
}

export async function updateScheduleSettings({
  cookies,
  payload,
  userScheduleId,
}: RequestOptions & ScheduleId & { payload: Partial<ScheduleSettings> }): Promise<ScheduleSettings> {
  const url = build_url(`${SCHEDULE_PATH}/${userScheduleId}`);
  const response = await put(url, camel_to_snake(payload), { cookies });
  const context = `update user schedules api call failed with userScheduleId ${userScheduleId}`;
  return readSchedule(response, context);
}

/** A user has only one schedule, so a lost answer must not lead to a second one. */
export const postScheduleSettings = ({
  cookies,
  payload,
}: RequestOptions & { payload: Omit<ScheduleSettings, 'id'> }): Promise<ScheduleSettings> =>
  createOnce<ScheduleSettings>({
    key: 'schedule',
    create: async () => {
      const response = await post(build_url(SCHEDULE_PATH), camel_to_snake(payload), { cookies });
      return readSchedule(response, 'post user schedules api call failed');
    },
    find: async () => {
      const { mySchedule } = await getUserData({ cookies });
      return mySchedule ? getScheduleSettings({ cookies, userScheduleId: mySchedule }) : null;
    },
    change: ({ id }) => updateScheduleSettings({ cookies, payload, userScheduleId: Number(id) }),
  });
