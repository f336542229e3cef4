import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactNode, useState } from 'react';
import { Provider } from 'react-redux';

import { nervousThumb } from '@/ui/testing/nervousThumb';
import { API_TIMEOUT_DEFAULT_MESSAGE } from '../../constants';
import {
  cancelMealFeedbackForm,
  generate_initial_meal_feedback_form,
} from '../../state/feedback/mealFeedbackForm';
import { makeLegacyStore } from '../../state/testing/makeLegacyStore';
import { MealFeedback } from './MealFeedback';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

const OTHER = 'Other (comment required)';
const REASONS = [
  { id: 1, name: 'Late' },
  { id: 2, name: OTHER },
];

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={makeLegacyStore()}>{children}</Provider>
);

/** Every save is refused. */
function Host({ haveReasonsFailed = false }) {
  const [form, setForm] = useState(generate_initial_meal_feedback_form());
  return (
    <MealFeedback
      cancel={() => setForm(cancelMealFeedbackForm)}
      form={form}
      haveReasonsFailed={haveReasonsFailed}
      reasonList={haveReasonsFailed ? null : REASONS}
      submitFeedback={() => Promise.reject(new Error('Refused'))}
      updateForm={(fields) => setForm({ ...form, ...fields })}
    />
  );
}

/** The control in the sheet, which repeats the faces of the bar below it. */
const control = (name: string) => screen.getAllByLabelText(name).at(-1)!;
const press = (name: string) => fireEvent.press(control(name));

test.each([
  [['Happy'], '', '(Optional)', false],
  [['Sad'], 'Cold', '(Optional)', true],
  [['Sad', 'Late'], '', '(Optional)', false],
  [['Sad', 'Late', 'Late'], '', '(Optional)', true],
  [['Sad', 'Late', OTHER], '', '(Required)', true],
  [['Sad', OTHER], ' ', '(Required)', false],
  [['Sad', OTHER, 'Happy'], '', '(Optional)', false],
])('after %j and the comment %j, which is %s, "Submit" is disabled: %s', (taps, comment, hint, disabled) => {
  render(<Host />, { wrapper });
  taps.forEach(press);
  fireEvent.changeText(screen.getByPlaceholderText(`Add comment ${hint}`), comment);
  expect(screen.getByRole('button', { name: 'Submit', disabled })).toBeOnTheScreen();
});

test('a double tap on a face submits nothing; after a refused save, the error stays until the form is closed', async () => {
  jest.useFakeTimers();
  const pass = () => act(() => jest.advanceTimersByTimeAsync(500));
  render(<Host />, { wrapper });
  const tap = nervousThumb();
  tap(() => press('Happy'));
  tap(() => press('Submit'));
  await pass();
  expect(screen.queryByText(API_TIMEOUT_DEFAULT_MESSAGE)).not.toBeOnTheScreen();
  press('Submit');
  await pass();
  expect(screen.getByText(API_TIMEOUT_DEFAULT_MESSAGE)).toBeOnTheScreen();
  press('Cancel');
  await pass();
  press('Happy');
  expect(screen.queryByText(API_TIMEOUT_DEFAULT_MESSAGE)).not.toBeOnTheScreen();
  jest.useRealTimers();
});

test('if the reasons fail to load, only the sad face says so, and none is required', () => {
  render(<Host haveReasonsFailed />, { wrapper });
  press('Sad');
  expect(screen.getByText(API_TIMEOUT_DEFAULT_MESSAGE)).toBeOnTheScreen();
  expect(screen.queryByText(/\(Required\)/)).toBeNull();
  expect(screen.getByRole('button', { name: 'Submit', disabled: false })).toBeOnTheScreen();
  press('Happy');
  expect(screen.queryByText(API_TIMEOUT_DEFAULT_MESSAGE)).not.toBeOnTheScreen();
});
