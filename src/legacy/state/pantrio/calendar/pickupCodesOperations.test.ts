import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeLegacyStore } from '../../testing/makeLegacyStore';
import { selectPickupCodesModalState } from '../pantrioSelectors';
import {
  getAdminPickupCodes,
  setAdminPickupCodeModalVisible,
  setPickupCodeModalSelectedUser,
} from './pickupCodesOperations';
import { setPickupCodeModalSearchedText, setPickupCodeModalSelectedFilters } from './pickupCodesSlice';

const [TUESDAY, WEDNESDAY] = ['2026-03-10', '2026-03-11'];
const codesOf = (day: string) =>
  `GET /api/v4/pantrio/pickup_codes?start_date=${day}&end_date=${day}&company_id=31`;
const boxesOf = (...emails: string[]) => ({
  results: emails.map((email) => ({
    meal_time: '2026-03-10T19:00:00Z',
    meal_type: 'Lunch',
    user_email: email,
    vendor: { id: 5, name: 'Lotus Kitchen' },
  })),
});

function start() {
  const store = makeLegacyStore();
  return { dispatch: store.dispatch, sheet: () => selectPickupCodesModalState(store.getState()) };
}

test('closing the sheet clears the choices and keeps the boxes', async () => {
  serve({ [codesOf(TUESDAY)]: boxesOf('ann@x.example', 'bo@x.example') });
  const { dispatch, sheet } = start();
  await dispatch(getAdminPickupCodes(TUESDAY));
  const loaded = sheet();

  const mealTypes = { Lunch: { id: 'Lunch', name: 'Lunch' } };
  dispatch(setPickupCodeModalSelectedFilters({ mealTypes }));
  dispatch(setPickupCodeModalSearchedText('Bo'));
  dispatch(
    setPickupCodeModalSelectedUser({
      userName: 'Bo',
      userEmail: 'bo@x.example',
      eaterName: 'Bo',
      searchString: 'Bo',
    }),
  );
  expect(sheet()).toMatchObject({
    selectedFilters: { location: 'currentLocation', mealTypes },
    selectedUser: { meals: [['Lunch', [{ userEmail: 'bo@x.example' }]]] },
  });

  dispatch(setAdminPickupCodeModalVisible({ isVisible: false }));
  expect(sheet()).toEqual(loaded);
});

test('a failed load is noted, and clears the boxes and filters of another day', async () => {
  serve({ [codesOf(TUESDAY)]: boxesOf('ann@x.example'), [codesOf(WEDNESDAY)]: refusal(500) });
  const { dispatch, sheet } = start();
  await dispatch(getAdminPickupCodes(TUESDAY));
  await dispatch(getAdminPickupCodes(WEDNESDAY));
  expect(sheet()).toMatchObject({
    busy: false,
    filters: { culinaryPartners: [] },
    hasFailed: true,
    meals: [],
  });

  const loading = dispatch(getAdminPickupCodes(TUESDAY));
  expect(sheet().hasFailed).toBe(false);
  await loading;
});

test("a day's late answer doesn't fill the sheet of another day", async () => {
  const tuesday = heldAnswer();
  serve({ [codesOf(TUESDAY)]: tuesday.answer, [codesOf(WEDNESDAY)]: heldAnswer().answer });
  const { dispatch, sheet } = start();
  const loading = dispatch(getAdminPickupCodes(TUESDAY));
  dispatch(setAdminPickupCodeModalVisible({ isVisible: true, date: WEDNESDAY }));
  tuesday.send(boxesOf('ann@x.example'));
  await loading;
  expect(sheet()).toMatchObject({ busy: true, date: WEDNESDAY, isVisible: true, meals: [] });
});
