/*
 * Checks the labels and the order that `formatUserData` gives to locations. The records start in
 * the wire's snake case and go through the same key conversion as in the API call. The label cases
 * differ in the number of companies, because a second one puts the company in front and leaves
 * less room for the location.
 */
import { snakeToCamel } from '@/core/values/keyCase';
import { wireLocation, wireProfile } from '../testing/makers';
import { formatUserData } from './userFormatters';

const format = (fields: object) => formatUserData(snakeToCamel(wireProfile(fields))).assignedLocations;

/**
 * The location's name and that of company 4 both exceed 20 characters, so that every cut shows in
 * the label.
 */
const longNames = { location_name: 'Headquarters Building 5', company_id: 4 };
const companies = [
  { company_id: 3, name: 'Zeta' },
  { company_id: 4, name: 'Acme-Global Foods Incorporated' },
];

// A second company is recognised by another `company_person_id`, which is why the rows set 31.
// Company 99 is not in the list, so its location gets a label without a company.
test.each([
  ['one company', [wireLocation(longNames)], 'Headquarters Buildin'],
  ['a guest', [wireLocation({ ...longNames, is_guest: true })], '(Guest) Headquarters Buildin'],
  [
    'two companies',
    [wireLocation({ ...longNames, company_person_id: 31 }), wireLocation({ is_primary_location: false })],
    'Acme Global Foods In - Headquarte',
  ],
  [
    'two companies, one unknown',
    [
      wireLocation({ ...longNames, company_id: 99, company_person_id: 31 }),
      wireLocation({ is_primary_location: false }),
    ],
    'Headquarters Buildin',
  ],
])('a location of %s has a short label', (_, assigned_locations, label) => {
  expect(format({ assigned_locations, companies })[0]!.locationNameToDisplay).toBe(label);
});

/**
 * These names share their first 20 characters, "Fernhill Campus Buil", so their short labels
 * collide.
 */
const building = (name: string, fields: object = {}) =>
  wireLocation({ ...longNames, location_name: `Fernhill Campus Building ${name}`, ...fields });

// With two companies, A and B both shorten to "Acme Global Foods In - Fernhill C" and are written
// out. "Zeta - Fernhill C" occurs once and stays short.
test.each([
  [
    'one company',
    [building('A'), building('B'), wireLocation(longNames)],
    ['Fernhill Campus Building A', 'Fernhill Campus Building B', 'Headquarters Buildin'],
  ],
  [
    'two companies',
    [building('A'), building('B'), building('C', { company_id: 3, company_person_id: 31 })],
    [
      'Acme Global Foods Incorporated - Fernhill Campus Building A',
      'Acme Global Foods Incorporated - Fernhill Campus Building B',
      'Zeta - Fernhill C',
    ],
  ],
])('locations of %s whose short labels would be equal have whole ones', (_, assigned_locations, labels) => {
  const locations = format({ assigned_locations, companies });
  expect(locations.map(({ locationNameToDisplay }) => locationNameToDisplay)).toEqual(labels);
});

// Location 4 is primary and belongs to Zeta, so 3 and 5 follow it although Zeta is last by name.
// Then come Acme with 2 and 6, and beta with 1.
test('the primary location comes first, then its company, then the others by name', () => {
  const place = (location_id: number, company_id: number, is_primary_location = false) =>
    wireLocation({ location_id, company_id, is_primary_location });
  const locations = format({
    assigned_locations: [place(1, 5), place(2, 4), place(3, 3), place(4, 3, true), place(5, 3), place(6, 4)],
    companies: [...companies, { company_id: 5, name: 'beta' }],
  });
  expect(locations.map(({ locationId }) => locationId)).toEqual([4, 3, 5, 2, 6, 1]);
});
