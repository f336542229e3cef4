import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';

import { colors } from '../theme/theme';
import { Input } from './Input';
import { OvInput } from './OvInput';

it.each([
  // The texts typed one after the other, and whether `OvInput` and the older `Input` validate when the field is left.
  [[], false, false],
  [['m', ''], true, true],
  [[''], false, true],
])(
  'after the changes %j it validates on leaving: %s, the older field: %s',
  (texts, validates, olderValidates) => {
    const [validate, olderValidate] = [jest.fn(), jest.fn()];
    render(<OvInput label="Email" onChangeText={jest.fn()} validate={validate} />);
    texts.forEach((text) => fireEvent.changeText(screen.getByLabelText('Email'), text));
    fireEvent(screen.getByLabelText('Email'), 'blur');
    expect(validate).toHaveBeenCalledTimes(validates ? 1 : 0);

    render(<Input label="Name" onChange={jest.fn()} valid validate={olderValidate} />);
    texts.forEach((text) => fireEvent.changeText(screen.getByLabelText('Name'), text));
    fireEvent(screen.getByLabelText('Name'), 'blur');
    expect(olderValidate).toHaveBeenCalledTimes(olderValidates ? 1 : 0);
  },
);

it.each([
  [false, 'Valid email is required.', colors.primary.p700, true],
  [false, undefined, colors.primary.p700, false],
  [true, 'Valid email is required.', colors.secondary.s200, false],
])('tells its validity (valid %s, message %s)', (valid, errorMessage, borderColor, isTold) => {
  render(
    <OvInput
      errorMessage={errorMessage}
      label="Email"
      onChangeText={jest.fn()}
      style={{ borderColor: 'gold' }}
      valid={valid}
    />,
  );
  const field = screen.getByLabelText('Email');
  expect(StyleSheet.flatten(field.props.style).borderColor).toBe(borderColor);
  expect(screen.queryByText('Valid email is required.') !== null).toBe(isTold);
  expect(field.props.accessibilityHint).toBe(isTold ? errorMessage : undefined);
});

it('keeps the field usable while its icon button is disabled', () => {
  const [onChangeText, onSubmitEditing, onRightIconClick] = [jest.fn(), jest.fn(), jest.fn()];
  render(
    <OvInput
      label="Email"
      onChangeText={onChangeText}
      onRightIconClick={onRightIconClick}
      onSubmitEditing={onSubmitEditing}
      rightIcon={<Text>→</Text>}
      rightIconDisabled
      rightIconLabel="Next"
    />,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  fireEvent.changeText(screen.getByLabelText('Email'), 'maya');
  fireEvent(screen.getByLabelText('Email'), 'submitEditing');
  expect(onRightIconClick).not.toHaveBeenCalled();
  expect(onChangeText).toHaveBeenCalledWith('maya');
  expect(onSubmitEditing).toHaveBeenCalledTimes(1);
});

it.each([
  [undefined, true],
  [true, true],
  [false, false],
])('the older field with disabled %s can be edited: %s', (disabled, isEditable) => {
  const onChange = jest.fn();
  render(<Input disabled={disabled} label="Company Email" onChange={onChange} valid />);
  fireEvent.changeText(screen.getByLabelText('Company Email'), 'maya');
  expect(onChange).toHaveBeenCalledTimes(isEditable ? 1 : 0);
});
