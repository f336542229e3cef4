import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { Provider } from 'react-redux';

import { LeaveQuestion } from '../../ordering/leaving/LeaveQuestion';
import type { Product } from '../../state/app/user';
import { changeOrderModal } from '../../state/pantrio/order/orderModalSlice';
import { CANAL, HARBOR, makeLegacyStore } from '../../state/testing/makeLegacyStore';
import { makePantrioOrderLine } from '../../state/testing/pantrioMakers';
import { LocationPicker } from './LocationPicker';

const assign = (location: typeof HARBOR, company_id: number) => ({
  ...location,
  company_id,
  company_name: 'Fernhill',
  company_person_id: company_id,
  location_id: location.id,
  location_name: location.name,
});

test.each<[Product, number, number]>([
  ['pantrio', 31, 1],
  ['catering', 31, 0],
  ['catering', 32, 1],
])(
  'with an unsaved order, a %s office of company %i asks %i questions',
  async (product, companyId, count) => {
    const allAssignedLocations = [assign(HARBOR, 31), assign(CANAL, companyId)];
    const store = makeLegacyStore({ company: { allAssignedLocations }, product });
    store.dispatch(changeOrderModal({ inProgressOrder: [makePantrioOrderLine()], order: [], visible: true }));
    render(
      <Provider store={store}>
        <NavigationContainer>
          <LeaveQuestion>
            <LocationPicker />
          </LeaveQuestion>
        </NavigationContainer>
      </Provider>,
    );
    jest.mocked<View>(View.prototype).measureInWindow.mockImplementation((report) => report(0, 0, 300, 44));
    fireEvent.press(screen.getByRole('button'));
    await act(async () => fireEvent.press(screen.getByText('Canal Place')));
    expect(screen.queryAllByText(/Do you want to abandon/)).toHaveLength(count);
  },
);
