import { render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';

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
  ['polite', 'polite'],
  ['off', 'none'],
] as const)('tells Android of a live text: %s', (live, region) => {
  render(<Text aria-live={live}>2 boxes</Text>);
  expect(screen.getByText('2 boxes')).toHaveProp('accessibilityLiveRegion', region);
});
