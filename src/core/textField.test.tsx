import { act, renderHook } from '@testing-library/react-native';

import { useTextFieldState } from './textField';
import { validateEmail } from './values/validators';

test('a field is checked when asked, and a new first value replaces what was typed', () => {
  const { result, rerender } = renderHook(
    ({ initialValue }: { initialValue?: string }) =>
      useTextFieldState({ initialValue, onValidate: validateEmail }),
    { initialProps: {} },
  );
  act(() => result.current[1]('maya'));
  expect(result.current.slice(0, 3)).toMatchObject(['maya', expect.any(Function), { valid: true }]);
  act(() => void result.current[3]());
  expect(result.current[2]).toEqual({ valid: false, errorMessage: 'Valid email is required.' });
  act(() => result.current[1]('maya@fernhill.example'));
  expect(result.current[2].valid).toBe(true);
  rerender({ initialValue: 'ann@fernhill.example' });
  expect(result.current[0]).toBe('ann@fernhill.example');
});
