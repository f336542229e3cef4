/** @jest-environment ./src/core/testing/deviceZoneEnvironment.js */

import { formatDate } from '@/core/values/dates';
import { get_pathname_parts, ratingsIntervalToDateRange, resolve_default_location_id } from './constants';
import {
  compare_month_year,
  date_to_api_query_string,
  get_complete_date_string,
  get_date_from_month_year,
  get_day_of_month_postfix,
  get_digit_day_of_month,
  get_double_digit_month_string,
  get_full_day_of_week_name,
  get_month_year_from_date,
  get_past_months,
  get_start_of_month,
  get_week_of_string,
  is_date_in_month_range,
  time_ago,
} from './dates';

declare const setDeviceZone: (zone: string) => void;

// The evening of 31 May in California, already June in UTC.
const NOW = new Date('2024-06-01T03:00:00Z');

beforeAll(() => {
  setDeviceZone('America/Los_Angeles');
  jest.useFakeTimers({ now: NOW });
});

it('reads the parts of a date in UTC', () => {
  expect(get_month_year_from_date(NOW)).toEqual({ month: 6, year: 2024 });
  expect(get_digit_day_of_month(NOW)).toBe(1);
  expect(get_double_digit_month_string(NOW)).toBe('06');
  expect(get_full_day_of_week_name(NOW)).toBe('Saturday');
  expect(get_week_of_string('2024-05-06')).toBe('Week of May 6th');
  expect(['2024-05-11', '2024-05-21', '2024-05-22'].map(get_day_of_month_postfix)).toEqual([
    'th',
    'st',
    'nd',
  ]);
});

it('shows whole dates in the zone of the device', () => {
  expect(time_ago(NOW)).toBe('Rated: 5/31/24');
  expect(get_complete_date_string(NOW)).toBe('5/31/24');
  expect(date_to_api_query_string(NOW)).toBe('2024-05-31');
  expect(get_start_of_month().format('YYYY-MM-DD HH:mm')).toBe('2024-05-01 00:00');
});

it('goes back month by month', () => {
  const months = get_past_months(7).map((date) => formatDate(date, 'YYYY-MM-DD'));
  expect([months.length, months[0], months[6]]).toEqual([7, '2024-05-01', '2023-11-01']);
  expect(get_past_months(0)).toEqual([]);
  const inRange = ['2024-02-29', '2024-03-01', '2024-05-01', '2024-05-02'].filter((day) =>
    is_date_in_month_range(day, 2),
  );
  expect(inRange).toEqual(['2024-03-01', '2024-05-01']);
});

it('compares months by their first day', () => {
  const may = { month: 5, year: 2024, label: 'May 2024' };
  expect(compare_month_year(may, { month: 5, year: 2024 })).toBe(0);
  expect(compare_month_year(may, { month: 1, year: 2025 })).toBeGreaterThan(0);
  expect(formatDate(get_date_from_month_year(may), 'YYYY-MM-DD HH:mm')).toBe('2024-05-01 00:00');
});

it('ends the interval of ratings today', () => {
  expect(ratingsIntervalToDateRange('3 months')).toEqual(['2024-02-29', '2024-05-31']);
  expect(ratingsIntervalToDateRange('30 days')).toEqual(['2024-05-01', '2024-05-31']);
});

it('finds the product and the location of a web path', () => {
  expect(get_pathname_parts('/dashboard/pantrio/12/summary')).toEqual({
    product_context: 'pantrio',
    location_id: '12',
    page_name: 'summary',
  });
  expect(get_pathname_parts('/').location_id).toBeUndefined();
  const snacks = { company: { locations: [{ id: 4 }, { id: 7 }] }, location: 7 };
  const user = { product_context_data: { snacks, pantrio: snacks } };
  expect(resolve_default_location_id({ product_context: 'snacks', user })).toBe(7);
  expect(resolve_default_location_id({ product_context: 'pantrio', user })).toBe(4);
});
