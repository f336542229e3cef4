import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { markOutdated } from '@/platform/absence';
import { nervousThumb } from '@/ui/testing/nervousThumb';
import { setAdminPickupCodeModalVisible } from '../../state/pantrio/calendar/pickupCodesOperations';
import { CANAL, HARBOR, makeLegacyStore } from '../../state/testing/makeLegacyStore';
import { PickupCodeModal } from './PickupCodeModal';

jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
const pause = () => act(() => jest.advanceTimersByTimeAsync(400));

const date = '2026-03-10';
const box = (id: number, name: string | null, fields: object = {}) => ({
  id,
  pickup_code: `K${id}`,
  menu_item: 'Soup',
  eater_name: name ?? 'Last Minute Order',
  user_name: name,
  user_email: name && `${name.toLowerCase()}@fernhill.example`,
  location_name: HARBOR.label,
  meal_type: 'Lunch',
  meal_time: `${date}T17:00:00Z`,
  timezone: 'America/Chicago',
  vendor: { id: 4, name: 'Green Fork' },
  ...fields,
});
const dinner = { meal_time: `${date}T23:00:00Z`, meal_type: 'Dinner', vendor: { id: 5, name: 'Basil' } };
const results = [
  box(1, 'Ann'),
  box(2, 'Ann', dinner),
  box(3, 'Bo', { location_name: CANAL.label }),
  box(4, null),
  box(5, null),
];

async function openSheet(answer: unknown = { results }) {
  serve({ [`GET /api/v4/pantrio/pickup_codes?start_date=${date}&end_date=${date}&company_id=31`]: answer });
  const store = makeLegacyStore();
  render(
    <Provider store={store}>
      <PickupCodeModal />
    </Provider>,
  );
  const open = async () => {
    act(() => store.dispatch(setAdminPickupCodeModalVisible({ date, isVisible: true })));
    await pause();
  };
  await open();
  return open;
}

const press = (name: string | RegExp, role = 'button') => fireEvent.press(screen.getByRole(role, { name }));
const search = (text: string) => fireEvent.changeText(screen.getByLabelText(/^Search by/), text);
const codes = () => screen.queryAllByText(/^K\d$/).map(({ props }) => props.children);

test.each([
  ['is on its way', () => heldAnswer().answer, null],
  ['failed', refusal(500), 'Something went wrong try again later'],
  ['is empty', { results: [] }, 'No meals in the selected date.'],
  ["has only another office's boxes", { results: [results[2]] }, 'No meals matching selected filters.'],
])('says what happened after a load that %s', async (_, answer, text) => {
  await openSheet(answer);
  expect(screen.queryAllByText(text ?? /^(No meals|Something)/)).toHaveLength(text === null ? 0 : 1);
});

test("filters take effect at once, and a double tap on their close button doesn't close the sheet", async () => {
  await openSheet();
  expect(screen.getByText('(2 users - 4 items)')).toBeOnTheScreen();

  press('Filters');
  expect(screen.getByRole('button', { name: 'Apply' })).toBeDisabled();
  press('All Locations', 'radio');
  expect(screen.getByRole('button', { name: 'Apply' })).toBeEnabled();
  press('Green Fork', 'checkbox');
  const tap = nervousThumb();
  tap(() => press('Close filters'));
  tap(() => press('Close'));
  await pause();
  expect(codes()).toEqual(['K4', 'K5', 'K1', 'K3']);
});

test('people without an address are found by their names, each with their own boxes', async () => {
  await openSheet({ results: ['Gus', 'Otto'].map((name, id) => box(id, name, { user_email: null })) });
  search('otto');
  press(/Otto/);
  expect(codes()).toEqual(['K1']);
});

test('a search finds only filtered boxes, but a person shows all of theirs; the next opening starts again', async () => {
  const open = await openSheet();
  press('Filters');
  press('Lunch', 'checkbox');
  press('Apply');
  search('k2');
  expect(codes()).toEqual(['K4', 'K5', 'K1']);

  search(' unordered ');
  press(/All Unordered LMO/);
  expect(codes()).toEqual(['K4', 'K5']);
  fireEvent.press(screen.getByLabelText('Back'));
  expect(screen.getByText('RESULTS')).toBeOnTheScreen();

  search('k1');
  press(/Ann/);
  expect(screen.getAllByText(/^(LUNCH|DINNER|\d+:00 PM)$/).map(({ props }) => props.children)).toEqual([
    'LUNCH',
    '12:00 PM',
    'DINNER',
    '6:00 PM',
  ]);

  press('Close');
  await open();
  expect(codes()).toEqual(['K4', 'K5', 'K1', 'K2']);
});

test("a chosen person's boxes are updated with the list, and stay if the person is no longer in it", async () => {
  const answers = [[results[0]], results, [results[2]]].map((boxes) => ({ results: boxes }));
  await openSheet(() => answers.shift());
  search('ann');
  press(/Ann/);
  for (const expected of [['K1'], ['K1', 'K2'], ['K1', 'K2']]) {
    expect(codes()).toEqual(expected);
    act(() => markOutdated());
    await pause();
  }
});

test('a sheet that stays open shows the boxes that came since, and keeps them when a load fails', async () => {
  const answers = [{ results: [results[0]] }, { results: results.slice(0, 2) }, refusal(500)];
  await openSheet(() => answers.shift());
  const comeBack = async () => {
    act(() => markOutdated());
    expect(codes()).not.toEqual([]);
    await pause();
    return codes();
  };
  expect(await comeBack()).toEqual(['K1', 'K2']);
  expect(await comeBack()).toEqual(['K1', 'K2']);
});
