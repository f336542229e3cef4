import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState, Platform, Text } from 'react-native';

import { beAway } from './testing/beAway';
import { WebPage } from './webPage';

const ENDED = Platform.OS === 'android' ? 'renderProcessGone' : 'contentProcessDidTerminate';

const page = () => screen.getByLabelText('Sign in');

beforeEach(() => {
  jest.useFakeTimers();
  render(
    <WebPage
      loading={<></>}
      onPageChange={() => {}}
      renderFailure={(tryAgain) => <Text onPress={tryAgain}>Try Again</Text>}
      title="Sign in"
      url=""
    />,
  );
});

test('a page that the phone ends while its user is away gets a new view on their return', () => {
  const ended = page();
  AppState.currentState = 'background';
  fireEvent(ended, ENDED);
  expect(page()).toBe(ended);
  AppState.currentState = 'active';
  act(() => beAway(1));
  expect(page()).not.toBe(ended);
});

test('a page that failed to load is tried again in a new view', () => {
  const failed = page();
  act(() => void failed.props.renderError().props.onPress());
  expect(page()).not.toBe(failed);
});
