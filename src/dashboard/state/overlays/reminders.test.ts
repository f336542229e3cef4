import { localStorageHelper } from './onceADay';
import { shouldShowPreferenceProfileReminderModal } from './reminders';

jest.mock('./onceADay', () => ({ localStorageHelper: { get: jest.fn() } }));

test.each([
  [null, true],
  ['2024-05-11', false],
  ['2024-05-04', false],
  ['2024-05-03', true],
])('last seen on %s, the reminder of 11 May is due: %s', async (lastSeen, isDue) => {
  jest.useFakeTimers({ now: new Date(2024, 4, 11, 0, 5) });
  jest.mocked(localStorageHelper.get).mockResolvedValue(lastSeen);
  expect(await shouldShowPreferenceProfileReminderModal()).toBe(isDue);
  jest.useRealTimers();
});
