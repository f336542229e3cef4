import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { MixpanelContext } from '@/core/reporting/analytics';
import { calendarPage } from '@/dashboard/common/dishPage';
import {
  type CommonFilters,
  selectCommonFilters,
  setCommonFilters,
} from '@/dashboard/data/calendar/commonFiltersSlice';
import { answersToArrive } from '@/dashboard/data/testing/calendar';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { selectDietaryModal } from '@/dashboard/state/overlays/dietaryModalSlice';
import { loadMetatags } from '@/dashboard/state/tags/metaTagsSlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { trackEventHandler } from '../../ordering/orderTracking';
import { makePages, makeService } from '../../testing/pages';
import { FilterButton } from './FilterButton';

const [VEGAN, HALAL, SOY, EGG, MILK] = [365, 361, 1, 2, 3];
const MY_TASTE = 'My taste profile matches only';
const FREE_ONLY = 'Free Items Only';
const WARNING = /custom dietary\/allergen filters/;

const tags = {
  allergen: { [SOY]: { id: SOY, name: 'Soy' }, [EGG]: { id: EGG, name: 'Egg' } },
  cuisine: {},
  dietary: { [VEGAN]: { id: VEGAN, name: 'Vegan' }, [HALAL]: { id: HALAL, name: 'Halal' } },
};

const press = (name: RegExp | string) => fireEvent.press(screen.getByRole('button', { name }));
const isSelected = (name: string) => screen.queryByRole('button', { name, selected: true }) !== null;

/** The open modal of a user whose taste profile is vegan. Saves wait until `answer` is called, oldest first. */
function openFilters({
  applied = {},
  ...pages
}: {
  applied?: Partial<CommonFilters>;
  profile?: Parameters<typeof makeUser>[0];
  service?: ReturnType<typeof makeService>;
} = {}) {
  const saves: ReturnType<typeof heldAnswer>[] = [];
  const sent = serve({
    'PATCH /api/v5/dashboard/me/': () => {
      const save = heldAnswer();
      saves.push(save);
      return save.answer;
    },
  });
  const store = makePages(pages);
  store.dispatch(loadMetatags.fulfilled(tags, ''));
  store.dispatch(setCommonFilters(applied));
  const track = jest.fn();
  render(
    <MixpanelContext value={{ trackWithProperties: track }}>
      <Provider store={store}>
        <FilterButton />
      </Provider>
    </MixpanelContext>,
  );
  press(/^Filters/);
  return {
    answer: async (reply: unknown, position = 0) => {
      await act(answersToArrive);
      saves.splice(position, 1)[0]!.send(reply);
      await act(answersToArrive);
    },
    applied: () => selectCommonFilters(store.getState()),
    sent,
    store,
    track,
  };
}

test('applies the draft only with "Apply", and a second tap takes a choice back', () => {
  const { applied } = openFilters({ applied: { allergen: [EGG], itemCategory: 'Sides' } });
  for (const name of ['Soy', 'Egg', 'Halal', 'Sides', FREE_ONLY]) press(name);
  expect(applied()).toMatchObject({ allergen: [EGG], dietary: [] });
  press('Apply');
  expect(applied()).toMatchObject({
    allergen: [SOY],
    dietary: [HALAL],
    itemCategory: null,
    itemsICanAfford: true,
  });
});

test('an allergen that is applied while the drawer is open joins the draft, and one taken out there stays out', () => {
  const { applied, store } = openFilters({ applied: { allergen: [SOY] } });
  for (const name of ['Soy', 'Egg']) press(name);
  act(() => void store.dispatch(setCommonFilters({ allergen: [SOY, MILK] })));
  press('Apply');
  expect(applied()).toMatchObject({ allergen: [EGG, MILK], dietary: [] });
});

test('analytics learns how many diets and allergens were chosen, but not which', async () => {
  const { store, track } = openFilters({ applied: { allergen: [EGG] } });
  for (const name of ['Soy', 'Vegan', 'Apply']) press(name);
  await store.dispatch(trackEventHandler({ increase: true, page: calendarPage, quantity: 1, track }));
  const counts = { allergen: 2, dietary: 1 };
  const [, [, applied], [, ordered]] = track.mock.calls;
  expect([applied.filters, ordered.activeFilters]).toEqual(Array(2).fill(expect.objectContaining(counts)));
});

test('"Cancel" drops the draft, but leaves the saved settings and the lists of the taste profile', async () => {
  const { answer, applied, sent } = openFilters();
  for (const name of ['Available items only', MY_TASTE, 'Soy']) press(name);
  expect(screen.queryByText(WARNING)).toBeNull();
  press('Cancel');
  await answer({});
  await answer({});
  expect(applied()).toMatchObject({ allergen: [], dietary: [VEGAN] });
  expect(sent.map(({ body }) => body)).toEqual([
    { dash_filter_available_items_only: true },
    { dash_filter_matches_taste_profile: true },
  ]);
});

test('an overwritten taste profile is put back with a warning, not switched off', async () => {
  const { answer, applied, sent } = openFilters({
    applied: { allergen: [SOY], dietary: [VEGAN] },
    profile: { dashFilterMatchesTasteProfile: true },
  });
  press(MY_TASTE);
  await answer({});
  expect(screen.getByText(WARNING)).toBeOnTheScreen();
  expect(applied()).toMatchObject({ allergen: [], dietary: [VEGAN] });
  expect(sent[0]!.body).toEqual({ dash_filter_matches_taste_profile: true });
});

test('asks for the taste profile first when there is none', () => {
  const { store } = openFilters({ profile: { hasCompletedDietarySetup: false } });
  press(MY_TASTE);
  expect(selectDietaryModal(store.getState()).isVisible).toBe(true);
  expect(isSelected(MY_TASTE)).toBe(false);
});

describe('a refused save of the taste-profile setting', () => {
  test('brings back the applied lists and the draft, and raises an error', async () => {
    const { answer, applied, store } = openFilters({ applied: { allergen: [SOY] } });
    press('Halal');
    press(MY_TASTE);
    await answer(refusal(500));
    expect(applied()).toMatchObject({ allergen: [SOY], dietary: [] });
    expect([MY_TASTE, 'Vegan', 'Halal', 'Soy'].filter(isSelected)).toEqual(['Halal', 'Soy']);
    expect(selectAppErrors(store.getState())).toHaveLength(1);
  });

  test('keeps a list that was changed since', async () => {
    const { answer, applied } = openFilters();
    for (const name of [MY_TASTE, 'Egg', 'Apply']) press(name);
    await answer(refusal(500));
    expect(applied()).toMatchObject({ allergen: [EGG], dietary: [] });
  });

  test('twice in a row leaves both the setting and its lists off', async () => {
    const { answer, applied } = openFilters();
    press(MY_TASTE);
    press(MY_TASTE);
    await answer(refusal(500));
    await answer(refusal(500));
    expect(isSelected(MY_TASTE)).toBe(false);
    expect(applied().dietary).toEqual([]);
  });

  test.each([
    ['saved', {}, true, [VEGAN]],
    ['refused', refusal(500), false, []],
  ])('that overtakes an earlier one leaves the outcome to that: %s', async (_, reply, isOn, dietary) => {
    const { answer, applied } = openFilters();
    press(MY_TASTE);
    press(MY_TASTE);
    await answer(refusal(500), 1);
    await answer(reply);
    expect(isSelected(MY_TASTE)).toBe(isOn);
    expect(applied().dietary).toEqual(dietary);
  });
});

test.each([false, true])(
  'on a day paid by percentage, the price filter shows only while applied: %s',
  (isApplied) => {
    openFilters({
      applied: { itemsICanAfford: isApplied },
      service: makeService({ subsidy: { subsidyType: 'partial_percentage' } }),
    });
    expect(screen.queryByText(FREE_ONLY) !== null).toBe(isApplied);
    expect(screen.queryByLabelText('Filters, some applied') !== null).toBe(isApplied);
  },
);
