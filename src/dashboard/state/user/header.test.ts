import { makeUser } from '../testing/makers';
import { heldAnswer, noNetwork, refusal, serve } from '../testing/server';
import { makeStore } from '../testing/store';
import { selectHeader, selectHeaderSelectedLocationId, setLocation } from './headerSlice';

const SWITCH = 'POST /api/v4/catering/switch_selected_company_person';
const harbour = { locationId: 12, companyId: 3, companyPersonId: 30 };
const hill = { ...harbour, locationId: 13 };
const elsewhere = { locationId: 20, companyId: 9, companyPersonId: 90 };

function start() {
  const store = makeStore({ user: makeUser() });
  return {
    choose: (location: typeof harbour) => store.dispatch(setLocation({ location })),
    header: () => selectHeader(store.getState()),
    selected: () => selectHeaderSelectedLocationId(store.getState()),
  };
}

test('the backend switches at the first choice, and then only for another company', async () => {
  const sent = serve({ [SWITCH]: {} });
  const { choose, header, selected } = start();
  await choose(harbour);
  await choose(hill);
  expect(sent.map(({ body }) => body)).toEqual([{ new_selected_company_person_id: 30 }]);
  expect(selected()).toBe(13);
  expect(header().selectedCompany?.name).toBe('Acme');
  await choose(elsewhere);
  expect(sent).toHaveLength(2);
  expect(header()).toMatchObject({ isLoading: false, selectedCompany: null, selectedLocation: elsewhere });
});

test.each([
  ['refused', refusal(500)],
  ['lost', noNetwork],
])('after a %s switch the selection stays, and the next choice is sent again', async (_, failure) => {
  const answers = [{}, failure, {}];
  const sent = serve({ [SWITCH]: () => answers.shift() });
  const { choose, header, selected } = start();
  await choose(harbour);
  await choose({ locationId: 40, companyId: 4, companyPersonId: 40 });
  expect(selected()).toBe(12);
  expect(header().isLoading).toBe(false);
  await choose(harbour);
  expect(sent.at(-1)?.body).toEqual({ new_selected_company_person_id: 30 });
});

test('after several quick choices, the selection is the same as in the backend', async () => {
  const slow = heldAnswer();
  const answers = [{}, slow.answer, {}];
  const sent = serve({ [SWITCH]: () => answers.shift() });
  const { choose, selected } = start();
  await choose(harbour);
  const away = choose(elsewhere);
  await choose(harbour);
  slow.send({});
  await away;
  expect(selected()).toBe(12);
  expect(sent.at(-1)?.body).toEqual({ new_selected_company_person_id: 30 });
});
