/*
 * Presses the Back button with navigation and vibration mocked, and compares when each mock was
 * called.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { triggerVibration } from '../haptics';
import { ScreenHeader } from './ScreenHeader';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use only outside variables whose
 * names begin with `mock`.
 */
const mockGoBack = jest.fn();
jest.mock('@react-navigation/native', () => ({
  useNavigation: () => ({ goBack: mockGoBack }),
  useRoute: () => ({ name: 'Account Info' }),
}));
jest.mock('../haptics', () => ({ triggerVibration: jest.fn() }));

it('gives a knock and then goes back', () => {
  render(<ScreenHeader title="Account Info" />);
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  // Jest numbers calls across all mocks, so the two numbers can be compared.
  const [knock] = jest.mocked(triggerVibration).mock.invocationCallOrder;
  const [back] = mockGoBack.mock.invocationCallOrder;
  expect(knock).toBeLessThan(back!);
});
