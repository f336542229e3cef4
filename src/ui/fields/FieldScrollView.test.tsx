import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { DeviceEventEmitter, type ScrollView, TextInput } from 'react-native';

import { FieldScrollView } from './FieldScrollView';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['below the edge is brought up', 0, [[{ y: 262 }]]],
  ['in sight stays where it is', 400, []],
])('when the keyboard has come, a focused field %s', (_, y, scrolls) => {
  const field = {
    measureLayout: (_view: unknown, answer: (...box: number[]) => void) => answer(0, 500, 300, 50),
  };
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(field as never);
  const ref = createRef<ScrollView>();
  render(<FieldScrollView ref={ref} testID="list" />);
  const list = screen.getByTestId('list');
  // The test renderer's scroll view has no inner view.
  list.props.innerViewRef.current = {};
  const scrollTo = jest.spyOn(ref.current!, 'scrollTo').mockClear();

  fireEvent(list, 'layout', { nativeEvent: { layout: { height: 300 } } });
  fireEvent.scroll(list, { nativeEvent: { contentOffset: { y } } });
  DeviceEventEmitter.emit('keyboardDidShow', {});
  expect(scrollTo.mock.calls).toEqual(scrolls);
});
