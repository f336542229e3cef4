import { type DayServiceSummary, getDayCardState, summarizeDay } from './weekRules';

const offices = { locationIds: [12, 14], selectedLocation: 12 };
const stateOf = (...day: Parameters<typeof summarizeDay>) => getDayCardState(summarizeDay(...day));

test.each<[what: string, day: Parameters<typeof summarizeDay>, state: object]>([
  [
    'an office day without its meal',
    [{ day_on_schedule: true, primary_location: ['Lunch'] }, null],
    { availableMealTypes: ['Lunch'], dayOffSchedule: false, hasNoService: true },
  ],
  [
    'a day at home with a meal at the usual place',
    [{ day_on_schedule: false, primary_location: ['Lunch', 'Breakfast'] }, null],
    { availableMealTypes: ['Breakfast', 'Lunch'], dayOffSchedule: true, hasNoService: false },
  ],
  [
    'a day at home with an order elsewhere',
    [{ day_on_schedule: false, user: [{ meal_type: 'Dinner' }] }, null],
    { availableMealTypes: ['Dinner'], orderedMealTypes: [{ mealType: 'Dinner' }], hasNoService: false },
  ],
  [
    'a meal only at another location',
    [{ 14: ['Lunch'] }, offices],
    { availableMealTypes: ['Lunch'], hasNoService: true },
  ],
  [
    'all locations',
    [{ 14: ['Lunch'] }, { ...offices, selectedLocation: 'All' }],
    { availableMealTypes: ['Lunch'], hasNoService: false },
  ],
  ['nothing at all', [{}, offices], { availableMealTypes: [], hasNoService: true }],
])('shows %s', (_what, day, state) => {
  expect(stateOf(...day)).toMatchObject(state);
});

test('says nothing about a day that is not known', () => {
  const unknown: DayServiceSummary | undefined = undefined;
  expect(getDayCardState(unknown)).toMatchObject({ dayOffSchedule: false, hasNoService: false });
});
