import { act, fireEvent, render, screen } from '@testing-library/react-native';
import {
  DeviceEventEmitter,
  Keyboard,
  type KeyboardEvent,
  Pressable,
  StyleSheet,
  TextInput,
} from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { getStateFromPath } from '@/core/navigation/deepLinks';
import { Text } from '../Text';
import { BottomDrawer } from './BottomDrawer';

const SCREEN_HEIGHT = 1334;

const sheetOf = (text: string) => {
  let view = screen.getByText(text).parent;
  while (view && StyleSheet.flatten(view.props.style)?.borderTopLeftRadius === undefined) view = view.parent;
  return StyleSheet.flatten(view?.props.style);
};

beforeEach(() => jest.useFakeTimers());

it('is hidden until it is told to show', () => {
  render(
    <BottomDrawer title="Filters">
      <Text>Vegan</Text>
    </BottomDrawer>,
  );
  expect(screen.queryByText('Vegan')).toBeNull();
});

it("calls onClose for a tap above the sheet, the close button, the system's gesture and a link, but stays open until told", () => {
  const onClose = jest.fn();
  render(
    <BottomDrawer isVisible onClose={onClose} title="Filters">
      <Text>Vegan</Text>
    </BottomDrawer>,
  );
  fireEvent.press(screen.getByTestId('overlay-backdrop'));
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  fireEvent(screen.getByText('Vegan'), 'accessibilityEscape');
  getStateFromPath('/v3-dashboard/orders');
  expect(onClose).toHaveBeenCalledTimes(4);
  expect(screen.getByText('Vegan')).toBeVisible();
});

it('without onClose or with ignoresBackButton, only its own content can close it', () => {
  const onClose = jest.fn();
  const { rerender } = render(
    <BottomDrawer isVisible>
      <Text>Pick a location</Text>
    </BottomDrawer>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(screen.getByText('Pick a location')).toBeVisible();

  rerender(
    <BottomDrawer ignoresBackButton isVisible onClose={onClose}>
      <Text>Welcome</Text>
    </BottomDrawer>,
  );
  fireEvent(screen.getByText('Welcome'), 'accessibilityEscape');
  expect(onClose).not.toHaveBeenCalled();
});

it('keeps its content while it closes, ignores taps meanwhile, and then disappears completely', () => {
  const onClose = jest.fn();
  const { rerender } = render(
    <BottomDrawer isVisible onClose={onClose}>
      <Text>Coconut Curry</Text>
    </BottomDrawer>,
  );
  rerender(<BottomDrawer isVisible={false} onClose={onClose} />);
  expect(screen.queryByText('Coconut Curry')).toBeNull();
  expect(screen.getByText('Coconut Curry', { includeHiddenElements: true })).toBeOnTheScreen();
  fireEvent.press(screen.getByTestId('overlay-backdrop', { includeHiddenElements: true }));
  expect(onClose).not.toHaveBeenCalled();

  act(() => jest.advanceTimersByTime(250));
  expect(screen.toJSON()).toBeNull();
});

it.each([
  { name: 'its defaults', props: {}, minHeight: 500, maxHeight: 0.8 * SCREEN_HEIGHT },
  {
    name: 'the whole screen within the usual limit',
    props: { height: '100%' },
    minHeight: 0.8 * SCREEN_HEIGHT,
  },
  {
    name: 'a limit of the caller',
    props: { height: '100%', style: { maxHeight: '90%' } },
    minHeight: 0.9 * SCREEN_HEIGHT,
  },
  {
    name: 'a fixed height',
    props: { style: { minHeight: '85%', maxHeight: '85%' } },
    minHeight: 0.85 * SCREEN_HEIGHT,
  },
] as const)('never gets a minimum height above its maximum: $name', ({ props, minHeight, ...limits }) => {
  render(
    <BottomDrawer isVisible {...props}>
      <Text>Content</Text>
    </BottomDrawer>,
  );
  const maxHeight = 'maxHeight' in limits ? limits.maxHeight : minHeight;
  expect(sheetOf('Content')).toMatchObject({ minHeight, maxHeight });
});

it("no view around its content takes a touch on plain text, because phones then couldn't scroll", () => {
  render(
    <Pressable onPress={jest.fn()}>
      <BottomDrawer isVisible>
        <Text>Coconut Curry</Text>
      </BottomDrawer>
    </Pressable>,
  );
  // React Native offers a touch from the inside out, until a view takes it or stops the offer.
  const stopPropagation = jest.fn();
  let view = screen.getByText('Coconut Curry').parent;
  for (; view && stopPropagation.mock.calls.length === 0; view = view.parent) {
    expect(view.props.onStartShouldSetResponder?.({ stopPropagation })).toBeFalsy();
  }
});

it('puts away the keyboard of a field behind it', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const { rerender } = render(<BottomDrawer isVisible title="Location" />);
  rerender(<BottomDrawer isVisible title="Office" />);
  expect(dismiss).toHaveBeenCalledTimes(1);
});

it('keeps what was typed when a tap above the sheet puts the keyboard away', () => {
  const onClose = jest.fn();
  const focused = jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({} as never);
  render(<BottomDrawer isVisible onClose={onClose} title="Name on Item" />);
  const dismiss = jest.spyOn(Keyboard, 'dismiss').mockReset();
  DeviceEventEmitter.emit('keyboardDidShow', {});
  fireEvent.press(screen.getByTestId('overlay-backdrop'));
  expect([dismiss, onClose].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);

  // Android's back button hides the keyboard, but leaves the focus in the field.
  DeviceEventEmitter.emit('keyboardDidHide', {});
  fireEvent.press(screen.getByTestId('overlay-backdrop'));
  expect([dismiss, onClose].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  focused.mockRestore();
});

it('stands on the keyboard and shrinks to the space between it and the status bar', () => {
  const listeners: Record<string, (event: KeyboardEvent) => void> = {};
  jest.spyOn(Keyboard, 'addListener').mockImplementation((name, listener) => {
    listeners[name] = listener;
    return { remove: jest.fn() } as unknown as ReturnType<typeof Keyboard.addListener>;
  });
  render(
    <SafeAreaInsetsContext value={{ bottom: 34, left: 0, right: 0, top: 50 }}>
      <BottomDrawer avoidKeyboard height={1200} isVisible style={{ maxHeight: '100%' }}>
        <Text>Name</Text>
      </BottomDrawer>
    </SafeAreaInsetsContext>,
  );
  const endCoordinates = { height: 334, screenX: 0, screenY: 1000, width: 750 };
  act(() =>
    listeners.keyboardWillShow!({ duration: 0, easing: 'keyboard', endCoordinates } as KeyboardEvent),
  );
  expect(sheetOf('Name')).toMatchObject({ marginBottom: 334, maxHeight: 950, minHeight: 950 });
});
