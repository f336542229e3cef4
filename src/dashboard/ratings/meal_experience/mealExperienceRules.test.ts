import { makeMenu, makeOrderedMenu, makeRatedDish } from '../testing/quickRate';
import {
  getMealExperienceRatingState,
  isRequiredToShowMealExperienceModal,
  shouldOpenQuickRateModal,
  shouldShowMealExpModal,
} from './mealExperienceRules';

test.each([
  [{ id: null, isPositive: null }, false, null],
  [{ id: null, isPositive: null }, true, 'neutral'],
  [{ id: 1, isPositive: null }, false, 'neutral'],
  [{ id: 1, isPositive: false }, false, 'sad'],
  [undefined, true, null],
])('the face of %j, unsaved ones allowed: %s, is %s', (record, allowUnsaved, face) => {
  expect(getMealExperienceRatingState(record, allowUnsaved)).toBe(face);
});

const disliked = (reason: number) => [makeRatedDish({ id: 3, isPositive: false, reasons: [reason] })];

test.each([
  ['a neutral face with blanks for a comment', { comment: '  ' }, true],
  ['a sad face with a reason', { isPositive: false, reasons: [4] }, false],
  ['a sad face with a comment', { comment: 'Cold', isPositive: false }, false],
  ['a face that is not saved', { id: null }, false],
  ['a menu that was not tried', { uneatenMealId: 9 }, false],
  ['a happy face beside a dish of poor quality', { isPositive: true, items: disliked(15) }, true],
  ['a happy face beside a dish not to one’s taste', { isPositive: true, items: disliked(14) }, false],
])('%s needs reasons or not', (_, fields, isRequired) => {
  expect(isRequiredToShowMealExperienceModal(makeMenu(7, { id: 1, ...fields }))).toBe(isRequired);
});

test('reasons are missed in every ordered menu, but only in the selected buffet', () => {
  const activeMealService = [makeOrderedMenu(6, { id: 1 }), makeMenu(7, { id: 2 }), makeMenu(8, { id: 3 })];
  const missing = (isPT: boolean) =>
    shouldShowMealExpModal({ activeMealService, isPT, mealId: 8 }).mealExpMissingMealIds;
  expect([missing(true), missing(false)]).toEqual([[6], [8]]);
});

test.each([
  ['an unrated buffet', makeMenu(7), undefined, true],
  ['a buffet that was not tried', makeMenu(7, { uneatenMealId: 9 }), undefined, false],
  ['a menu without orders', makeMenu(7, { isPantrio: true }), undefined, false],
  ['an ordered dish without a thumb', makeOrderedMenu(7, { id: 1 }), undefined, true],
  ['the dish that is being rated', makeOrderedMenu(7, { id: 1 }), { id: 107, mealId: 7 }, false],
  ['that dish in another menu', makeOrderedMenu(7, { id: 1 }), { id: 107, mealId: 8 }, true],
])('%s is still to rate or not', (_, menu, exceptItem, isOpen) => {
  const query = { exceptItem, isPT: menu.isPantrio, mealIds: [7], mealRatings: { data: [menu] } };
  expect(shouldOpenQuickRateModal(query)).toBe(isOpen);
});
