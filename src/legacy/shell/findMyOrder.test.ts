import type { LegacyProductContext } from '../state/app/user';
import {
  getNavigateToFindMyOrder,
  getProductAvailableForFindMyOrder,
  handleFindMyOrderDeeplink,
} from './findMyOrder';

const product = (...ids: number[]) =>
  ({ company: { locations: ids.map((id) => ({ id })) } }) as LegacyProductContext;

test.each([
  ['both products', { pantrio: product(1), catering: product(2) }, 'PantrioCalendar'],
  ['an empty Pantrio company', { pantrio: product(), catering: product(2) }, 'CateringCalendar'],
  ['neither', { pantrio: null, catering: null }, 'PantrioOverview'],
])('with %s, the link opens the right calendar', (_, data, page) => {
  const available = getProductAvailableForFindMyOrder({ ...data, snacks: null });
  expect(getNavigateToFindMyOrder({ ...available, defaultPage: 'PantrioOverview' })).toBe(page);
});

test('the calendar replaces the stack, but only for a user with a location', () => {
  const navigation = { navigate: jest.fn(), reset: jest.fn() };
  const link = {
    navigation,
    locationId: '12',
    track: jest.fn(async () => undefined),
    defaultPage: 'CateringOverview',
    targetPage: 'CateringCalendar',
  } as const;
  handleFindMyOrderDeeplink({ ...link, selectedLocation: null });
  expect(navigation.navigate).toHaveBeenCalledWith('CateringOverview');
  expect(link.track).not.toHaveBeenCalled();

  handleFindMyOrderDeeplink({ ...link, selectedLocation: { id: 12 } });
  expect(navigation.reset).toHaveBeenCalledWith({
    index: 0,
    routes: [{ name: 'CateringCalendar', params: { locationId: '12', findMyOrder: true } }],
  });
  expect(link.track).toHaveBeenCalledWith('navigated_to_find_my_order');
});
