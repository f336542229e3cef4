import { fireEvent, render, screen } from '@testing-library/react-native';

import { Button } from './Button';

it('saves rather than clicks when it can do both, and nothing while disabled', () => {
  const [handleSave, onClick] = [jest.fn(), jest.fn()];
  render(<Button buttonText="Next" handleSave={handleSave} onClick={onClick} />);
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  screen.rerender(<Button buttonText="Next" handleSave={handleSave} isSaveDisabled onClick={onClick} />);
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  expect(handleSave).toHaveBeenCalledTimes(1);
  expect(onClick).not.toHaveBeenCalled();
});
