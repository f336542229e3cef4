import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { setAdminPickupCodesModalVisibility } from '@/dashboard/data/pickup_codes/adminPickupCodesSlice';
import { DATE } from '@/dashboard/data/testing/calendar';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { markOutdated } from '@/platform/absence';
import { AdminPickupCodesModal } from './AdminPickupCodesModal';

const codesOf = (company: number) =>
  `GET /api/v4/pantrio/pickup_codes?start_date=${DATE}&end_date=${DATE}&company_id=${company}`;
const noMeals = /^No meals in the selected date/;

const box = (id: number, name: string | null, fields: object = {}) => ({
  id,
  pickup_code: `K${id}`,
  menu_item: 'Soup',
  eater_name: name ?? 'Last Minute Order',
  user_name: name,
  user_email: name && `${name.toLowerCase()}@acme.example`,
  location_name: 'Harbour Office',
  meal_type: 'Lunch',
  meal_time: `${DATE}T17:00:00Z`,
  timezone: 'America/Chicago',
  vendor: { id: 4, name: 'Green Fork' },
  ...fields,
});
const dinner = { meal_time: `${DATE}T23:00:00Z`, meal_type: 'Dinner', vendor: { id: 5, name: 'Basil' } };
const acme = [
  box(1, 'Ann'),
  box(2, 'Ann', { ...dinner, eater_name: 'Guest Gil' }),
  box(3, 'Bo', { location_name: 'Hill Office' }),
  box(4, null),
  box(5, null),
  box(6, 'Cy', { eater_name: 'Last Minute Order' }),
];

const assignedLocations = [
  makeLocation({ companyId: 2, companyName: 'Visited', locationId: 11, locationName: 'Annex' }),
  makeLocation({ companyName: 'Acme', isCompanyAdmin: true }),
  makeLocation({ companyName: 'Acme', locationId: 13, locationName: 'Hill Office' }),
  makeLocation({
    companyId: 4,
    companyName: 'Birch',
    isCompanyAdmin: true,
    locationId: 14,
    locationName: 'Barn',
  }),
];

jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
const answersToArrive = () => jest.advanceTimersByTimeAsync(100);

async function openSheet(answers: Record<string, unknown> = { [codesOf(3)]: { results: acme } }) {
  const sent = serve(answers);
  const store = makeStore({ user: makeUser({ assignedLocations }) });
  render(
    <Provider store={store}>
      <AdminPickupCodesModal />
    </Provider>,
  );
  const open = async () => {
    act(() => void store.dispatch(setAdminPickupCodesModalVisibility({ date: DATE, isVisible: true })));
    await act(answersToArrive);
  };
  await open();
  return { open, sent };
}

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const tick = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }));
const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText(/^Search by/), text);
// The list is still there while the filters cover it.
const texts = (text: RegExp) =>
  screen.queryAllByText(text, { includeHiddenElements: true }).map(({ props }) => props.children);
const codes = () => texts(/^K\d+$/);

test('only a load that succeeded can say that there are no meals', async () => {
  const { answer, send } = heldAnswer();
  const answers = [answer, { results: [] }];
  await openSheet({ [codesOf(3)]: () => answers.shift() });
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  expect(screen.queryByText(noMeals)).toBeNull();

  send(refusal(500));
  expect(await screen.findByText('Something went wrong')).toBeOnTheScreen();
  expect(screen.queryByText(/Users/)).toBeNull();
  expect(screen.queryByText(noMeals)).toBeNull();

  press('Refresh');
  expect(await screen.findByText(noMeals)).toBeOnTheScreen();
});

test.each([
  ['part of an address', ' BO@ ', ['Bo']],
  ['a later code', 'k2', ['Ann']],
  ['the name of a guest', 'gil', ['Ann']],
  ['the code of a box without an owner', 'K5', ['All Unordered LMO']],
  ['what all have in common', 'k', ['All Unordered LMO', 'Ann', 'Bo', 'Cy']],
  ['blanks', '  ', [' No Users\u00A0Found']],
])('searches by %s', async (_, text, found) => {
  await openSheet();
  search(text);
  expect(texts(/^(All Unordered LMO|Ann|Bo|Cy|No Users Found)$/)).toEqual(found);
  expect(screen.getByText('( 4 Users - 6 Items )')).toBeOnTheScreen();
});

test('a chosen person shows their earliest meal at its local time, and the way back keeps the search', async () => {
  await openSheet();
  search('gil');
  press(/Ann/);
  expect(codes()).toEqual(['K1']);
  expect(texts(/^(Lunch|\d\d:\d\d .M)$/)).toEqual(['Lunch', '12:00 PM']);
  press('Back');
  expect(screen.getByDisplayValue('gil')).toBeOnTheScreen();
});

test.each([
  [' k2 ', 'Dinner', 'K2'],
  ['k', 'Lunch', 'K1'],
])('a person found by "%s" shows their %s: a whole code leads to its box', async (text, mealType, code) => {
  await openSheet();
  search(text);
  press(/Ann/);
  expect(texts(/^(Lunch|Dinner|K\d)$/)).toEqual([mealType, code]);
});

test.each([
  [['Dinner'], ['K2']],
  [['Dinner', 'Green Fork'], []],
  [['Hill Office', 'Dinner', 'Lunch'], ['K3']],
  [
    ['Basil', 'Basil'],
    ['K4', 'K5', 'K1', 'K2', 'K3', 'K6'],
  ],
])('ticking %j leaves %j, also after "Cancel"', async (ticked, left) => {
  await openSheet();
  press('Filters');
  ticked.forEach(tick);
  press('Cancel');
  expect(codes()).toEqual(left);
});

test('another company is not narrowed by choices that it does not offer, and closing forgets it', async () => {
  const { open, sent } = await openSheet({
    [codesOf(3)]: { results: acme },
    [codesOf(4)]: { results: [box(7, 'Di', { location_name: 'Barn' })] },
  });
  press('Filters');
  expect(screen.queryByText('Visited')).toBeNull();
  ['Hill Office', 'Dinner', 'Basil', 'Acme', 'Birch'].forEach(tick);
  await act(answersToArrive);
  expect(codes()).toEqual(['K7']);

  press('Apply');
  press('Close');
  await open();
  expect(codes()).toHaveLength(6);
  expect(sent.map(({ request }) => request)).toEqual([3, 4, 3].map(codesOf));
});

test('a reload updates the boxes on show for a chosen person, and keeps them if they are no longer listed', async () => {
  const breakfast = { meal_time: `${DATE}T13:00:00Z`, meal_type: 'Breakfast' };
  const others = [box(1, 'Ann'), box(8, 'Ann', breakfast)];
  const answers = [
    acme,
    [...others, box(2, 'Ann', { ...dinner, pickup_code: 'K9' }), box(7, 'Ann', dinner)],
    others,
  ];
  await openSheet({ [codesOf(3)]: () => ({ results: answers.shift() }) });
  search('k2');
  press(/Ann/);
  for (const expected of [['K2'], ['K7', 'K9'], ['K7', 'K9']]) {
    expect(codes()).toEqual(expected);
    act(() => markOutdated());
    await act(answersToArrive);
  }
});

test('a sheet that stays open shows the boxes that came since, and keeps them when a load fails', async () => {
  const answers = [{ results: [box(1, 'Ann')] }, { results: [box(1, 'Ann'), box(3, 'Bo')] }, refusal(500)];
  await openSheet({ [codesOf(3)]: () => answers.shift() });
  const comeBack = async () => {
    act(() => markOutdated());
    expect(codes()).not.toEqual([]);
    await act(answersToArrive);
    return codes();
  };
  expect(await comeBack()).toEqual(['K1', 'K3']);
  expect(await comeBack()).toEqual(['K1', 'K3']);
});
