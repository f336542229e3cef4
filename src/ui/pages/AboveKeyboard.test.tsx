import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { AboveKeyboard } from './AboveKeyboard';

test('a page under a header gives way by exactly what the keyboard covers', async () => {
  // A window of 800, of which the status bar takes 47, the header 56 and the home indicator 34.
  render(
    <SafeAreaInsetsContext value={{ bottom: 34, left: 0, right: 0, top: 47 }}>
      <AboveKeyboard>
        <View />
      </AboveKeyboard>
    </SafeAreaInsetsContext>,
  );
  const layout = { height: 800 - 47 - 56 - 34, width: 375, x: 0, y: 56 };
  fireEvent(screen.root, 'layout', { nativeEvent: { layout }, persist: jest.fn() });
  await act(async () => {
    DeviceEventEmitter.emit('keyboardWillShow', { endCoordinates: { height: 300, screenY: 500 } });
  });
  expect(screen.root).toHaveStyle({ paddingBottom: 300 - 34 });
});
