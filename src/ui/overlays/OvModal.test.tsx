import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { CloseButtonView } from '../buttons/CloseButton';
import { Text } from '../Text';
import { colors } from '../theme/theme';
import { OvModal } from './OvModal';

beforeEach(() => jest.useFakeTimers());

it('is shown unless it is told to hide, also inside another one', () => {
  render(
    <OvModal title="Environment">
      <OvModal isVisible={false} title="Delete?" />
      <OvModal>
        <Text>On top</Text>
      </OvModal>
    </OvModal>,
  );
  expect(screen.getByText('On top')).toBeVisible();
  expect(screen.queryByText('Delete?')).toBeNull();
});

it('dims the screen behind, or covers it with a light ground', () => {
  const getGround = () => {
    let view: ReactTestInstance | null = screen.getByTestId('overlay-backdrop');
    while (view && !StyleSheet.flatten(view.props.style)?.backgroundColor) view = view.parent;
    return StyleSheet.flatten(view?.props.style).backgroundColor;
  };
  const { rerender } = render(<OvModal />);
  expect(getGround()).toBe(colors.overlay.o42);
  rerender(<OvModal transparent={false} />);
  expect(getGround()).toBe(colors.background.b50);
});

it('gives each way to close it a handler of its own', () => {
  const [onClose, onBackdropPress, closeOnOutsideClick] = [jest.fn(), jest.fn(), jest.fn()];
  render(
    <OvModal closeOnOutsideClick={closeOnOutsideClick} onBackdropPress={onBackdropPress} onClose={onClose}>
      <Text>Something went wrong</Text>
    </OvModal>,
  );
  fireEvent.press(screen.getByText('Something went wrong'));
  expect(closeOnOutsideClick).not.toHaveBeenCalled();

  fireEvent(screen.getByText('Something went wrong'), 'accessibilityEscape');
  expect([onClose, onBackdropPress, closeOnOutsideClick].map(({ mock }) => mock.calls.length)).toEqual([
    0, 1, 0,
  ]);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect([onClose, onBackdropPress, closeOnOutsideClick].map(({ mock }) => mock.calls.length)).toEqual([
    1, 1, 0,
  ]);
  fireEvent.press(screen.getByTestId('overlay-backdrop'));
  expect([onClose, onBackdropPress, closeOnOutsideClick].map(({ mock }) => mock.calls.length)).toEqual([
    1, 1, 1,
  ]);
});

it('shows a message with the picture of how it went and a cross', () => {
  const hideModal = jest.fn();
  const { rerender } = render(<CloseButtonView hideModal={hideModal} />);
  expect(screen.getByTestId('success-picture')).toBeTruthy();
  rerender(<CloseButtonView hideModal={hideModal} showErrorIcon />);
  expect(screen.getByTestId('error-picture')).toBeTruthy();
  fireEvent.press(screen.getByTestId('id-close-modal'));
  expect(hideModal).toHaveBeenCalledWith();
});
