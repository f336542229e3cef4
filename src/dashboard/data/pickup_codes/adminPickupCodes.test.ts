import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import {
  formatPickupCodeData,
  pickupCodeModalSelectedUserFormatter,
  sortPickupCodeMealTypes,
  sortPickupCodeSuggestions,
} from './adminPickupCodesFormatters';
import {
  loadAdminPickupCodesForCompany,
  selectAdminPickupCodes,
  setAdminPickupCodesFilters,
  setAdminPickupCodesModalVisibility,
} from './adminPickupCodesSlice';

const ann = { userName: 'Ann', userEmail: 'ann@acme.example', eaterName: 'Ann', searchString: '' };
const everybody = {
  userName: 'All Unordered LMO',
  userEmail: null,
  eaterName: 'Last Minute Order',
  searchString: '',
};

const box = (id: number, hour: number, fields: object = {}) => ({
  ...ann,
  id,
  pickupCode: `A${id}`,
  menuItem: 'Soup',
  locationName: 'Harbour Office',
  mealType: 'Lunch',
  mealTime: `2024-05-06T${hour}:00:00Z`,
  timezone: 'UTC',
  vendor: { id: 4, name: 'Green Fork' },
  ...fields,
});

const day = formatPickupCodeData([
  box(1, 12),
  box(2, 18, { mealType: 'Dinner' }),
  box(3, 11, { userEmail: 'bo@acme.example', vendor: { id: 5, name: 'Basil' } }),
  box(4, 10, { ...everybody, userName: null }),
  box(5, 13, { eaterName: 'Last Minute Order' }),
  box(6, 12, { ...everybody, userName: 'Cy' }),
]);

test('boxes are sorted by person, partners by their earliest meal', () => {
  expect(day.meals.map(({ id }) => id)).toEqual([4, 6, 1, 5, 2, 3]);
  expect(day.filters.culinaryPartners?.map(({ name }) => name)).toEqual(['Green Fork', 'Basil']);
  expect(day.filters.culinaryPartners?.[0]?.mealTime.toDate().getUTCHours()).toBe(10);
});

test('meal types follow the course of the day, and boxes without an owner come first in the search', () => {
  const types = ['Dinner', 'Happy Hour', 'Lunch', 'Breakfast'].map((name) => ({ name }));
  const inOrder = sortPickupCodeMealTypes(types).map(({ name }) => name);
  expect(inOrder).toEqual(['Breakfast', 'Lunch', 'Dinner', 'Happy Hour']);
  const people = [{ userName: 'émile' }, { userName: 'Zoe' }, ann, everybody, { userName: 'Emil' }];
  const names = sortPickupCodeSuggestions(people).map(({ userName }) => userName);
  expect(names).toEqual(['All Unordered LMO', 'Ann', 'Emil', 'émile', 'Zoe']);
});

test.each([
  [
    'a person has their own boxes, last-minute ones too',
    ann,
    [
      ['Lunch', [1, 5]],
      ['Dinner', [2]],
    ],
  ],
  ['nobody has the others', everybody, [['Lunch', [4]]]],
])('%s', (_, person, expected) => {
  const { meals } = pickupCodeModalSelectedUserFormatter(person, day.meals);
  expect(meals.map(([mealType, rows]) => [mealType, rows.map(({ id }) => id)])).toEqual(expected);
});

test('the sheet shows the company chosen last, and forgets codes and filters when it is closed', async () => {
  const url = (company: number) =>
    `GET /api/v4/pantrio/pickup_codes?start_date=2024-05-06&end_date=2024-05-06&company_id=${company}`;
  const { answer, send } = heldAnswer();
  const results = [{ id: 1, meal_time: '2024-05-06T12:00:00Z', vendor: { id: 4 } }];
  serve({ [url(3)]: answer, [url(4)]: { results }, [url(5)]: refusal(500) });
  const store = makeStore({ user: makeUser() });
  const sheet = () => selectAdminPickupCodes(store.getState());
  const initial = sheet();
  const load = (companyId: number) =>
    store.dispatch(loadAdminPickupCodesForCompany({ companyId, date: '2024-05-06' }));

  store.dispatch(setAdminPickupCodesModalVisibility({ date: '2024-05-06', isVisible: true }));
  store.dispatch(setAdminPickupCodesFilters({ key: 'searchText', value: 'Bo' }));
  const older = load(3);
  await load(4);
  send({ results: [] });
  await older;
  expect(sheet()).toMatchObject({
    data: { meals: [{ id: 1 }] },
    filters: { searchText: 'Bo' },
    isLoading: false,
  });

  await load(5);
  expect(sheet()).toMatchObject({ data: { meals: [] }, hasFailed: true, isLoading: false });
  const late = load(4);
  store.dispatch(setAdminPickupCodesModalVisibility(false));
  await late;
  expect(sheet()).toBe(initial);
});
