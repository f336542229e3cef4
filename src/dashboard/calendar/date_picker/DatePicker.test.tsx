import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { answersToArrive, startCalendar } from '@/dashboard/data/testing/calendar';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { DatePicker } from './DatePicker';

const month = (start: string, end: string) =>
  `GET /api/v5/dashboard/location_user_meal_services/?start_date=${start}&end_date=${end}&location_id=12&use_user_schedule=false`;
const JANUARY = month('2025-12-29', '2026-02-01');
const FEBRUARY = month('2026-01-26', '2026-03-01');

const button = (name: RegExp | string) => screen.getByRole('button', { name });

async function openPicker(answers: Record<string, unknown>) {
  const { store } = startCalendar({ answers });
  store.dispatch(setCalendarFilter(['selectedLocation', 12]));
  const onDateChange = jest.fn();
  render(
    <Provider store={store}>
      <DatePicker date="2026-01-31" onClose={jest.fn()} onDateChange={onDateChange} />
    </Provider>,
  );
  await act(answersToArrive);
  return onDateChange;
}

afterEach(() => jest.useRealTimers());

test('goes from the 31st of January to February, whose served days can be chosen once they have loaded', async () => {
  const { answer, send } = heldAnswer();
  const onDateChange = await openPicker({ [JANUARY]: {}, [FEBRUARY]: answer });
  fireEvent.press(button('Next month'));
  expect(screen.getByText('February 2026')).toBeOnTheScreen();
  expect(button('Monday, February 9')).toBeDisabled();
  expect(button('Done')).toBeDisabled();

  send({ '2026-02-09': { 12: ['Lunch'] } });
  await act(answersToArrive);
  expect(button('Tuesday, February 10, no meal service')).toBeDisabled();
  fireEvent.press(button('Monday, February 9, Lunch'));
  expect(onDateChange).toHaveBeenCalledWith('2026-02-09');
});

test('says when a month has failed, and lets any of its days be chosen', async () => {
  const onDateChange = await openPicker({ [JANUARY]: refusal(500) });
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
  fireEvent.press(button('Sunday, January 18'));
  expect(onDateChange).toHaveBeenCalledWith('2026-01-18');
});

test.each([
  ['left out of the answer', {}, '2026-01-19'],
  ['unknown after a failure', refusal(500), '2026-01-17'],
])('"Today" on a Saturday that is %s', async (_what, answer, chosen) => {
  jest.useFakeTimers({ advanceTimers: true, now: new Date('2026-01-17T09:00:00') });
  const onDateChange = await openPicker({ [JANUARY]: answer });
  fireEvent.press(button('Today'));
  expect(onDateChange).toHaveBeenCalledWith(chosen);
});
