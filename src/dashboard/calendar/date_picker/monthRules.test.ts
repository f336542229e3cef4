import type { DayMealServices, LocationUserMealServices } from '@/dashboard/data/meals/mealServicesApi';
import { getDayForToday, getMealServiceDotList, getMonthGrid } from './monthRules';

test.each([
  ['2027-02-10', 4, '2027-02-01', '2027-02-28', 0],
  ['2026-03-31', 6, '2026-02-23', '2026-04-05', 11],
  ['2025-12-01', 5, '2025-12-01', '2026-01-04', 4],
])('the month of %s has %i weeks, from %s to %s', (anchor, rows, first, last, greyedOut) => {
  const weeks = getMonthGrid(anchor);
  const days = weeks.flat();
  expect(weeks.map(({ length }) => length)).toEqual(Array(rows).fill(7));
  expect([days[0]!.date, days.at(-1)!.date]).toEqual([first, last]);
  expect(days.filter(({ isGreyedOut }) => isGreyedOut)).toHaveLength(greyedOut);
});

const orderedLunch = [{ meal_type: 'Lunch' }];

test.each<[what: string, bySchedule: boolean, day: DayMealServices | undefined, marks: string[]]>([
  ['that is missing', false, undefined, ['no service']],
  ['with empty lists', false, { 12: [], user: [] }, ['no service']],
  ['served only at another location', false, { 34: ['Lunch'], user: orderedLunch }, ['no service']],
  [
    'with several meals',
    false,
    { 12: ['Happy Hour', 'Dinner', 'Lunch'], user: orderedLunch },
    ['Lunch ordered', 'Dinner', 'Happy Hour'],
  ],
  ['at home', true, { day_on_schedule: false, primary_location: ['Lunch'] }, ['off schedule', 'Lunch']],
  ['with an order elsewhere', true, { day_on_schedule: true, user: orderedLunch }, ['Lunch ordered']],
  [
    'whose scheduled office serves nothing',
    true,
    { day_on_schedule: true, primary_location: ['Dinner'] },
    ['no service', 'Dinner'],
  ],
])('marks a day %s', (_what, isMyScheduleView, day, marks) => {
  const date = '2026-03-10';
  const { dayOffSchedule, dots, noService } = getMealServiceDotList({
    date,
    isMyScheduleView,
    locations: [12],
    mealServiceData: day ? { [date]: day } : {},
  });
  expect([
    ...(dayOffSchedule ? ['off schedule'] : []),
    ...(noService ? ['no service'] : []),
    ...dots.map(({ hasOrder, key }) => (hasOrder ? `${key} ordered` : key)),
  ]).toEqual(marks);
});

const [FRIDAY, SATURDAY, SUNDAY, MONDAY] = ['2026-03-13', '2026-03-14', '2026-03-15', '2026-03-16'];
const emptyWeekend = { [SATURDAY]: { 12: [] }, [SUNDAY]: {} };

test.each<[what: string, today: string, loaded: LocationUserMealServices[], chosen: string]>([
  ['a weekday', FRIDAY, [emptyWeekend], FRIDAY],
  ['a Saturday without meals', SATURDAY, [{}, emptyWeekend], MONDAY],
  ['a Sunday without meals', SUNDAY, [emptyWeekend, {}], MONDAY],
  [
    'a weekend with a meal',
    SUNDAY,
    [emptyWeekend, { ...emptyWeekend, [SATURDAY]: { 34: ['Lunch'] } }],
    SUNDAY,
  ],
  ['a weekend that is not known', SATURDAY, [{ '2026-03-21': {}, '2026-03-22': {} }], SATURDAY],
])('"Today" on %s', (_what, today, loaded, chosen) => {
  expect(getDayForToday(today, false, loaded)).toBe(chosen);
});
