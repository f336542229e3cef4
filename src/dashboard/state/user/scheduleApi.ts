import { build_url, get, post, put, readAnswer, type RequestOptions } from '@/core/http/http';
import { createOnce } from '@/core/http/lostAnswers';
import { camel_to_snake, snakeToCamel } from '@/core/values/keyCase';
import type { ScheduleSettings } from './scheduleSettings';
import { getUserData } from './userApi';

const SCHEDULE_PATH = '/api/v5/dashboard/user_schedule';

interface ScheduleId {
  userScheduleId: number;
}

export async function getScheduleSettings({
  cookies,
  userScheduleId,
}: RequestOptions & ScheduleId): Promise<ScheduleSettings> {
  const response = await get(build_url(`${SCHEDULE_PATH}/${userScheduleId}`), { cookies });
  const context = `get user schedules api call failed with userScheduleId ${userScheduleId}`;
  return snakeToCamel(await readAnswer(response, context));
}

export async function updateScheduleSettings({
  cookies,
  payload,
  userScheduleId,
}: RequestOptions & ScheduleId & { payload: Partial<ScheduleSettings> }): Promise<ScheduleSettings> {
  const url = build_url(`${SCHEDULE_PATH}/${userScheduleId}`);
  const response = await put(url, camel_to_snake(payload), { cookies });
  const context = `update user schedules api call failed with userScheduleId ${userScheduleId}`;
  return snakeToCamel(await readAnswer(response, context));
}

/** A user has only one schedule. */
export const postScheduleSettings = ({
  cookies,
  payload,
}: RequestOptions & { payload: Omit<ScheduleSettings, 'id'> }): Promise<ScheduleSettings> =>
  createOnce<ScheduleSettings>({
    key: 'schedule',
    create: async () => {
      const response = await post(build_url(SCHEDULE_PATH), camel_to_snake(payload), { cookies });
      return snakeToCamel(await readAnswer(response, 'post user schedules api call failed'));
    },
    find: async () => {
      const { mySchedule } = await getUserData({ cookies });
      return mySchedule ? getScheduleSettings({ cookies, userScheduleId: mySchedule }) : null;
    },
    change: ({ id }) => updateScheduleSettings({ cookies, payload, userScheduleId: Number(id) }),
  });
