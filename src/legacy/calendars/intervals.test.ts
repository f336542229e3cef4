/*
 * Checks the interval lists of both calendars on fixed days: the upcoming entry in front, then
 * twelve months.
 */
import { generateCateringCalendarIntervals, generatePantrioCalendarIntervals } from './intervals';

// 2024-01-15 is a Monday, so an office may still be on Sunday and Pantrio starts a week earlier,
// on 8 January. Twelve weeks on is 8 April, so catering ends on 30 April.
test.each([
  ['2024-01-15', ['2024-01-14', '2024-04-30'], ['2024-01-08', '2024-04-21']],
  ['2024-11-30', ['2024-11-29', '2025-02-28'], ['2024-11-25', '2025-03-02']],
  ['2024-03-10', ['2024-03-09', '2024-06-30'], ['2024-03-04', '2024-06-09']],
])('on %s the upcoming meals are %j for catering and %j for Pantrio', (today, catering, pantrio) => {
  const upcoming = ([start, end]: string[]) => ({ start, end, value: 'Upcoming Meals' });
  expect(generateCateringCalendarIntervals(today)[0]).toMatchObject(upcoming(catering));
  expect(generatePantrioCalendarIntervals(today)[0]).toMatchObject(upcoming(pantrio));
});

test('the months run from the next one back over the turn of the year, and Pantrio widens them to weeks', () => {
  const months = generateCateringCalendarIntervals('2024-12-31').slice(1);
  expect(months).toHaveLength(12);
  expect([months[0]?.text, months[11]?.text]).toEqual(['January 2025', 'February 2024']);
  expect(months[10]).toMatchObject({ start: '2024-03-01', end: '2024-03-31' });
  // Index 11 matches `months[10]`, since this list still has its upcoming entry. March 2024 ends
  // on a Sunday, so only its start moves.
  expect(generatePantrioCalendarIntervals('2024-12-31')[11]).toMatchObject({
    start: '2024-02-26',
    end: '2024-03-31',
    text: 'March 2024',
  });
});
