import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';
import type { UserState } from '@/dashboard/state/user/profileChanges';
import { UserInfo } from './UserInfo';

jest.mock('@/core/reporting/analytics', () => ({ useTrackAnalytics: () => jest.fn() }));

const show = (user: UserState) =>
  render(
    <Provider store={makeStore({ user })}>
      <UserInfo onlyShowBasicInfo />
    </Provider>,
  );

it.each([
  ['mary ann lee', 'MA'],
  ['cher', 'C'],
  ['Ann  Lee', 'A'],
  [' Ann Lee', 'AL'],
  [null, ''],
])('gives "%s" the initials "%s"', (name, initials) => {
  show(makeUser({}, { name }));
  expect(screen.getByTestId('user-badge', { includeHiddenElements: true })).toHaveTextContent(initials);
});

it('shows a guest nothing but the name', () => {
  show(makeUser({ assignedLocations: [makeLocation({ isGuest: true })] }));
  expect(screen.getByText('Ann Lee')).toBeOnTheScreen();
  expect(screen.queryByRole('button')).not.toBeOnTheScreen();
});
