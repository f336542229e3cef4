import { makePantrioMeal } from '../../../state/testing/pantrioMakers';
import { getDaysExpanded, getStartOfWeeksInRange, getWeekExpandMap, getWeekKey } from './expansion';

const TODAY = '2026-03-11';
const [LAST, THIS, NEXT, LATER] = ['2026-03-02', '2026-03-09', '2026-03-16', '2026-03-23'];

const mealsOn = (counts: Record<string, number>) =>
  Object.entries(counts).flatMap(([mealDate, length]) =>
    Array.from({ length }, () => makePantrioMeal({ mealDate, startOfWeekDate: getWeekKey(mealDate) })),
  );
const openOnes = (map: object) => Object.entries(map).flatMap(([key, isOpen]) => (isOpen ? [key] : []));

test('the weeks of an interval are its Mondays, also across a change of the clocks', () => {
  expect(getStartOfWeeksInRange('2026-03-04', '2026-03-22')).toEqual([LAST, THIS, NEXT]);
  expect(getStartOfWeeksInRange(null, '2026-03-22')).toEqual([]);
});

test.each([
  [
    'the week of the first meal to come, and short ones',
    { [LAST]: 7, [TODAY]: 9, [NEXT]: 8, [LATER]: 7 },
    null,
    [LAST, THIS, LATER],
  ],
  ['not this week once its meals are over', { [LAST]: 8, [THIS]: 1, [NEXT]: 9 }, null, [NEXT]],
  ['only the week of the meal that was opened', { [LAST]: 1, [TODAY]: 1, [LATER]: 9 }, LATER, [LATER]],
])('the calendar opens %s', (_name, counts, selectedWeek, open) => {
  expect(openOnes(getWeekExpandMap(mealsOn(counts), selectedWeek, TODAY))).toEqual(open);
});

const [MON, TUE, THU] = [THIS, '2026-03-10', '2026-03-12'];
const current = { isCurrentWeek: true };

test.each([
  ['the past days of a short week', { [MON]: 4, [TODAY]: 3 }, current, {}, [MON, TODAY]],
  ['today and later in a full week', { [MON]: 1, [TODAY]: 4, [THU]: 4 }, current, {}, [TODAY, THU]],
  ['every day of the next week', { [NEXT]: 9 }, { isNextWeek: true }, {}, [NEXT]],
  ['the short days of another week', { [LAST]: 3, '2026-03-03': 4 }, {}, {}, [LAST]],
  ['what the user left open', { [MON]: 8, [TODAY]: 1 }, current, { [MON]: true, [TODAY]: false }, [MON]],
  [
    'the day of an opened meal and later ones',
    { [MON]: 1, [TUE]: 1, [THU]: 1 },
    { selectedDay: TUE },
    { [MON]: true, [THU]: false },
    [TUE, THU],
  ],
])('a week opens %s', (_name, counts, week, before, open) => {
  const usual = { isCurrentWeek: false, isNextWeek: false, selectedDay: null, today: TODAY };
  expect(openOnes(getDaysExpanded({ ...usual, ...week, meals: mealsOn(counts) }, before))).toEqual(open);
});
