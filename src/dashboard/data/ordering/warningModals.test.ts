import { setPTHybridWarningModalVisibility, warningModalsReducer } from './warningModalsSlice';

test('hiding the hybrid warning also removes the order that it would have placed', () => {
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
