/*
 * Renders widgets in small trees and checks what appears on the screen or what gets called. Plain
 * texts stand in for real content, so a visible name shows that a wrapper let its child through.
 * The tables of cases cover the wrappers, and the single tests cover refreshing, the carousel,
 * failure announcements, thumbs and notices.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, RefreshControl } from 'react-native';
import { Provider } from 'react-redux';

import { PassingNotice } from '@/dashboard/common/PassingNotice';
import { heldAnswer } from '@/dashboard/state/testing/server';
import { Text } from '@/ui/Text';
import { getApplicationWindow } from '@/ui/theme/applicationWindow';
import { makeEmptyLegacyStore, makeLegacyStore, makeLocation } from '../state/testing/makeLegacyStore';
import {
  RestrictedGuestLocationWrapper,
  RestrictedInviteColleagueWrapper,
  RestrictedProfileBuilderWrapper,
  RestrictedSavorixViewWrapper,
  RestrictedSubsidyBarWrapper,
} from './accessWrappers';
import { Carousel } from './Carousel';
import { FailureLine } from './FailureLine';
import { Thumbs } from './meals/Thumbs';
import { RefreshControlScrollView } from './RefreshControlScrollView';
import { TimedNotice } from './TimedNotice';

/**
 * Returns a function, because most of the wrappers take one as their child. A second call, as in
 * piece('bar')(), gives the element itself.
 */
const piece = (name: string) => () => <Text>{name}</Text>;

// The last column lists the pieces that remain, in page order. A guest location, for example,
// removes only "own", and a hidden subsidy only "bar".
test.each([
  ['a regular', makeLegacyStore(), 'own builder invite bar'],
  ['before the set-up', makeEmptyLegacyStore(), 'own builder bar'],
  [
    'a guest',
    makeLegacyStore({ locations: [makeLocation(1, 'Pier', { is_guest: true })] }),
    'builder invite bar',
  ],
  ['restricted data', makeLegacyStore({ company: { restrictDashboardData: true } }), 'own invite bar'],
  ['no invitations', makeLegacyStore({ company: { allow_employee_invites: false } }), 'own builder bar'],
  ['a hidden subsidy', makeLegacyStore({ company: { hide_subsidy_used: true } }), 'own builder invite'],
])('the wrappers: %s', (_, store, shown) => {
  render(
    <Provider store={store}>
      <RestrictedGuestLocationWrapper>{piece('own')}</RestrictedGuestLocationWrapper>
      <RestrictedProfileBuilderWrapper>{piece('builder')}</RestrictedProfileBuilderWrapper>
      <RestrictedInviteColleagueWrapper>{piece('invite')}</RestrictedInviteColleagueWrapper>
      <RestrictedSubsidyBarWrapper>{piece('bar')()}</RestrictedSubsidyBarWrapper>
    </Provider>,
  );
  // The pattern matches any text that isn't empty, so a piece too many fails the test just as a
  // missing one does.
  expect(screen.getAllByText(/./).map(({ children }) => children[0])).toEqual(shown.split(' '));
});

// A score of 75 is enough with 3 ratings, and 14 ratings are enough with a score of 50. One less
// of both, 74 with 13, hides the child, and so does a null score. An undefined count doesn't hide
// it.
test.each([
  [75, 3, 1],
  [50, 14, 1],
  [74, 13, 0],
  [null, 0, 0],
  [50, undefined, 1],
])('a score of %s with %s ratings shows %s times', (score, ratingsCount, count) => {
  render(
    <RestrictedSavorixViewWrapper savorix={{ score, ratingsCount }}>
      {piece('score')}
    </RestrictedSavorixViewWrapper>,
  );
  expect(screen.queryAllByText('score')).toHaveLength(count);
});

test('a pull shows a spinner in place of the page until its load ends, and is not repeated meanwhile', async () => {
  // The answer is held until load.send, so that the page can be examined while the load still
  // runs.
  const load = heldAnswer();
  const refreshPage = jest.fn(() => load.answer);
  render(<RefreshControlScrollView refreshPage={refreshPage}>{piece('page')()}</RefreshControlScrollView>);

  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  // This pull arrives during the first load, so it must not reach refreshPage, whose calls are
  // counted at the end.
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  expect(screen.queryByText('page')).not.toBeOnTheScreen();
  // The async act lets the updates that follow the answer finish before the page is looked for.
  await act(async () => load.send(undefined));
  expect(screen.getByText('page')).toBeOnTheScreen();
  expect(refreshPage).toHaveBeenCalledTimes(1);
});

test('a long carousel draws its pages as they come near, also between swipes that never come to rest', () => {
  const pages = Array.from({ length: 30 }, (_, page) => <Text key={page}>Meal {page}</Text>);
  render(<Carousel size={30}>{pages}</Carousel>);
  expect(screen.getAllByText(/^Meal/)).toHaveLength(5);

  // An offset of 6.7 widths lies between two pages. Only a scroll event is sent, without an end of
  // the swipe, so the drawing has to follow the scrolling itself.
  const contentOffset = { x: 6.7 * getApplicationWindow().width };
  fireEvent.scroll(screen.getByTestId('carousel'), { nativeEvent: { contentOffset } });
  expect(screen.getAllByText(/^Meal/)).toHaveLength(12);
});

test('cards that fail together ask for the pull once, and again after the next failure', () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  // The spy counts across both rounds: two lines fail in each, and the totals must be 1 and then
  // 2. The unmounting separates the first failure from the next.
  for (const count of [1, 2]) {
    render(
      <>
        <FailureLine canPull />
        <FailureLine canPull />
      </>,
    ).unmount();
    expect(announce).toHaveBeenCalledTimes(count);
  }
});

// False is a choice here, so it must not be treated like a missing state.
test('disabled thumbs show the chosen one alone', () => {
  render(<Thumbs disabled state={false} />);
  expect(screen.getByLabelText('Disliked')).toBeOnTheScreen();
  expect(screen.queryByRole('button')).not.toBeOnTheScreen();
});

test('an earlier error does not cover the notice that another try has worked', () => {
  const showInvitation = (isSent: boolean) => (
    <NavigationContainer>
      <PassingNotice id={1} message="Not confirmed" onEnd={jest.fn()}>
        <TimedNotice announcement="" durationMs={2000} isVisible={isSent} onClose={jest.fn()} style={null}>
          {piece('Sent')()}
        </TimedNotice>
      </PassingNotice>
    </NavigationContainer>
  );
  render(showInvitation(false));
  expect(screen.getByText('Not confirmed')).toBeOnTheScreen();
  // The error keeps its id and message in this second render. Only isVisible changes, so the error
  // has to give way to the new notice.
  screen.rerender(showInvitation(true));
  expect(screen.getByText('Sent')).toBeOnTheScreen();
  expect(screen.queryByText('Not confirmed')).toBeNull();
});
