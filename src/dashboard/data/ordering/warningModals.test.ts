import { setPTHybridWarningModalVisibility, warningModalsReducer } from './warningModalsSlice';

test('a hidden hybrid warning forgets its step: a later one can only run its own', () => {
  const onSuccess = jest.fn();
  const shown = warningModalsReducer(
    undefined,
    setPTHybridWarningModalVisibility({ isVisible: true, mealType: 'Lunch', onSuccess }),
  );
  expect(shown.ptWarningModal).toEqual({ isPTHybridWarningModalVisible: true, mealType: 'Lunch', onSuccess });
  const hidden = warningModalsReducer(shown, setPTHybridWarningModalVisibility({}));
  expect(hidden.ptWarningModal).toEqual({
    isPTHybridWarningModalVisible: false,
    mealType: '',
    onSuccess: null,
  });
});
