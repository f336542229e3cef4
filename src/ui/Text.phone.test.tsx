import { act, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Platform } from 'react-native';

import { Text } from './Text';

test('leaves room for the last line on iOS, also beside a nested text', () => {
  render(
    <Text style={[{ lineHeight: 22 }, { color: 'red' }]} testID="outer">
      Contains <Text style={{ lineHeight: 20 }}>nuts</Text>
    </Text>,
  );
  const isIos = Platform.OS === 'ios';
  expect(screen.getByTestId('outer')).toHaveStyle({ color: 'red', lineHeight: isIos ? 21.99 : 22 });
  expect(screen.getByText('nuts')).toHaveStyle({ lineHeight: isIos ? 19.99 : 20 });
});

test.each([
  ['a live text', { 'aria-live': 'polite' }, 'polite'],
  ['a silent one', { 'aria-live': 'off' }, 'none'],
  ['an alert', { accessibilityRole: 'alert' }, 'polite'],
] as const)('tells Android of %s', (_, props, region) => {
  render(<Text {...props}>2 boxes</Text>);
  expect(screen.getByText('2 boxes')).toHaveProp('accessibilityLiveRegion', region);
});

test('says on iOS what Android says by itself: an alert at once, a live text when it has changed', () => {
  jest.useFakeTimers();
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  const show = (boxes: number) => (
    <>
      <Text accessibilityRole="alert">
        Not <Text>saved</Text>
      </Text>
      <Text aria-live="polite">{boxes} boxes</Text>
      <Text>{boxes} dishes</Text>
    </>
  );
  render(show(1));
  act(() => jest.runAllTimers());
  for (const boxes of [2, 3]) screen.rerender(show(boxes));
  act(() => jest.runAllTimers());
  screen.rerender(show(3));
  act(() => jest.runAllTimers());
  const said = announce.mock.calls.map(([text]) => text);
  expect(said).toEqual(Platform.OS === 'ios' ? ['Not saved', '3 boxes'] : []);
});
