import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { keyValueStorage } from '@/platform/keyValueStorage';
import {
  checkWhetherFirstTimeExperienceModalIsShownToday,
  checkWhetherPreferenceProfileReminderModalIsShownToday,
  localStorageHelper,
} from './onceADay';

const today = getToday(DATE_FORMATS.YYYYMMDD);
const yesterday = getToday().subtract(1, 'day').format(DATE_FORMATS.YYYYMMDD);

test.each([
  ['today', JSON.stringify(today), true],
  ['yesterday', JSON.stringify(yesterday), false],
  ['damaged', today, false],
  ['no day', '{}', false],
])('an overlay whose stored day is %s was shown today: %s', async (_, stored, expected) => {
  await keyValueStorage.set('firstTimeExperienceModal.lastClosedDate', stored);
  await keyValueStorage.set('preferenceProfileReminderModalLastSeen', stored);
  expect(await checkWhetherFirstTimeExperienceModalIsShownToday()).toBe(expected);
  expect(await checkWhetherPreferenceProfileReminderModalIsShownToday()).toBe(expected);
});

test('an overlay that was never closed was not shown today', async () => {
  await localStorageHelper.clear();
  expect(await checkWhetherFirstTimeExperienceModalIsShownToday()).toBe(false);
});
