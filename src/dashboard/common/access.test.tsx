import { render, renderHook, screen } from '@testing-library/react-native';
import type { ReactElement, ReactNode } from 'react';
import { Provider } from 'react-redux';

import { MixpanelContext } from '@/core/reporting/analytics';
import { ALLERGEN_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import type { UserCompanyInfo } from '@/dashboard/state/records';
import { loadMetatags } from '@/dashboard/state/tags/metaTagsSlice';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeCompany, makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';
import { Text } from '@/ui/Text';
import {
  RestrictedGuestLocationWrapper,
  RestrictedInviteColleagueWrapper,
  RestrictedProfileBuilderWrapper,
  RestrictedRFLocationWrapper,
  RestrictedSavorixViewWrapper,
  RestrictedSSOWrapper,
  RestrictedViewWrapper,
  RestrictManagedUser,
} from './accessWrappers';
import { useAllergenTags, useCuisineTags, useDietaryTags } from './tagNames';
import { useTrackAnalytics } from './useTrackAnalytics';

const admin = makeLocation({ isCompanyAdmin: true });
const guest = makeLocation({ isGuest: true });
const refectraOnly = makeLocation({ isCateringLocation: true, isPantrioLocation: false });
const restricting = [makeCompany({ restrictDashboardData: true })];

test.each<
  [what: string, wrapper: (view: ReactNode) => ReactElement, profile: Partial<UserCompanyInfo>, boolean]
>([
  [
    'data, employee',
    (view) => <RestrictedViewWrapper>{view}</RestrictedViewWrapper>,
    { companies: restricting },
    false,
  ],
  [
    'data, administrator',
    (view) => <RestrictedViewWrapper>{view}</RestrictedViewWrapper>,
    { assignedLocations: [admin], companies: restricting },
    true,
  ],
  [
    'profile builder, administrator',
    (view) => <RestrictedProfileBuilderWrapper>{view}</RestrictedProfileBuilderWrapper>,
    { assignedLocations: [admin], companies: restricting },
    false,
  ],
  [
    'guest at one of two places',
    (view) => <RestrictedGuestLocationWrapper>{view}</RestrictedGuestLocationWrapper>,
    { assignedLocations: [guest, admin] },
    true,
  ],
  [
    'the place of the guest',
    (view) => <RestrictedGuestLocationWrapper location={guest}>{view}</RestrictedGuestLocationWrapper>,
    { assignedLocations: [guest, admin] },
    false,
  ],
  [
    'Pantrio',
    (view) => <RestrictedRFLocationWrapper>{view}</RestrictedRFLocationWrapper>,
    { assignedLocations: [refectraOnly] },
    false,
  ],
  [
    'invitations by a guest',
    (view) => <RestrictedInviteColleagueWrapper>{view}</RestrictedInviteColleagueWrapper>,
    { assignedLocations: [guest] },
    false,
  ],
  ['managed account', (view) => <RestrictManagedUser>{view}</RestrictManagedUser>, {}, true],
  ['password of single sign-on', (view) => <RestrictedSSOWrapper>{view}</RestrictedSSOWrapper>, {}, false],
])('%s', (_, wrap, profile, isShown) => {
  const store = makeStore({ user: makeUser(profile, { isSsoUser: true }) });
  render(<Provider store={store}>{wrap(<Text>here</Text>)}</Provider>);
  expect(screen.queryByText('here') !== null).toBe(isShown);
});

test.each([
  [60, 20, true],
  [80, 3, true],
  [74, 13, false],
  [75, 0, true],
])('a score of %d from %d ratings is shown: %s', (score, ratingsCount, isShown) => {
  const { rerender } = render(
    <RestrictedSavorixViewWrapper isPantrio savorix={{ ratingsCount, score }}>
      <Text>here</Text>
    </RestrictedSavorixViewWrapper>,
  );
  expect(screen.queryByText('here') !== null).toBe(isShown);
  rerender(
    <RestrictedSavorixViewWrapper isPantrio savorix={null}>
      <Text>here</Text>
    </RestrictedSavorixViewWrapper>,
  );
  expect(screen.queryByText('here') !== null).toBe(false);
});

test('tags are named in the order in which people look for them, and an unknown one breaks nothing', () => {
  const dietaryAllergenInfo = [{ category: ALLERGEN_TAG_ID, id: 1, name: 'Soy' }];
  const store = makeStore({ user: makeUser({ dietaryAllergenInfo }) });
  const tag = (id: number, name: string) => ({ [id]: { id, name } });
  const tags = {
    allergen: { ...tag(1, 'Soy'), ...tag(2, 'milk'), ...tag(3, 'Eggs') },
    cuisine: { ...tag(4, 'Thai'), ...tag(5, 'Indian'), ...tag(6, 'Greek') },
    dietary: { ...tag(369, 'Gluten Free'), ...tag(361, 'Halal'), ...tag(365, 'Vegan') },
  };
  store.dispatch(loadMetatags.fulfilled(tags, 'load'));
  const { result } = renderHook(
    () => [
      useAllergenTags({ tagIds: [1, 2, 3, 99] }),
      useCuisineTags({ tagIds: [99, 4, 5, 6] }),
      useDietaryTags({ tagIds: [361, 365, 369] }),
      useDietaryTags({ returnId: true, tagIds: [99, 365] }),
      useCuisineTags({}),
    ],
    { wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider> },
  );
  expect(result.current).toEqual([
    ['Soy', 'Eggs', 'milk', 'other allergens'],
    ['Thai', 'Indian'],
    ['Gluten Free', 'Vegan', 'Halal'],
    [{ id: 365, name: 'Vegan' }, { id: 99 }],
    [],
  ]);
});

test("an analytics event always has the signed-in user's email address, and needs a name", async () => {
  const trackWithProperties = jest.fn();
  const store = makeStore({ user: makeUser() });
  const { result } = renderHook(() => useTrackAnalytics(), {
    wrapper: ({ children }: { children: ReactNode }) => (
      <MixpanelContext value={{ trackWithProperties }}>
        <Provider store={store}>{children}</Provider>
      </MixpanelContext>
    ),
  });
  await result.current('');
  await result.current('tapped', { email: 'x', dish: 7 });
  expect(trackWithProperties.mock.calls).toEqual([
    ['tapped', { dish: 7, email: 'ann@acme.example', platform: 'ios' }],
  ]);
});
