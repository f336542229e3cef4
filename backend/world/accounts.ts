import type { Clock } from './clock';
import { addDays, mondayOf, todayOf, weekdayOf } from './clock';
import { PASSWORD, people } from './people';
import type { Habit, PersonSeed } from './people';
import { companyOf, locationOf } from './places';
import type { Survey, SurveyRating } from './surveys';
import { completedSurvey } from './surveys';
import { allergens, dietary, tagNamed } from './tags';

export interface Membership {
  locationId: number;
  companyId: number;
  /** One id for each company that a person belongs to. */
  companyPersonId: number;
  isGuest: boolean;
  mayOrderAsGuest: boolean;
  isAdministrator: boolean;
}

interface WorkDay {
  day_of_week: number;
  location_id: number;
  start_time: string | null;
  end_time: string | null;
}

export interface Schedule {
  id: number;
  primary_location_id: number;
  default_product_view: string;
  work_days: WorkDay[];
  out_of_office_days: { start_date: string; end_date: string }[];
}

export interface Card {
  id: number;
  brand: string;
  obscured_number: string;
  exp_month: string;
  exp_year: string;
}

/** The settings that the profile's requests can change, by their names in the API. */
interface ProfileSettings {
  order_place_popup_viewed: boolean;
  dash3_view_menu_by: string;
  dash_filter_available_items_only: boolean;
  dash_filter_matches_taste_profile: boolean;
  notify_for_new_guests: boolean;
}

export interface Account {
  /**
   * A person has three ids: this one for the account, the next for the dashboard profile, and the membership's above.
   */
  id: number;
  profileId: number;
  email: string;
  name: string;
  password: string;
  signIn: PersonSeed['signIn'];
  isStaff: boolean;
  usesNewInterface: boolean;
  dashboardVisited: boolean;
  anonymizeData: boolean;
  guestSubsidy: string | null;
  /** Only the first one counts. */
  surveys: Survey[];
  surveyRatings: SurveyRating[];
  hasCompletedDietarySetup: boolean;
  restrictionTags: number[];
  /** The ids of the notification types that the person has switched off. */
  optedOut: number[];
  memberships: Membership[];
  /** The company person chosen last. Until then the first membership's counts. */
  selectedCompanyPersonId: number | null;
  settings: ProfileSettings;
  /** The primary location as long as there is no schedule. */
  homeLocationId: number | null;
  schedule: Schedule | null;
  scheduleCreatedOn: string | null;
  card: Card | null;
  habits: Habit[];
}

/** Luxon counts from Monday = 1, the API from Sunday = 1. */
export function wireWeekday(date: string): number {
  return (weekdayOf(date) % 7) + 1;
}

function memberships(person: PersonSeed, number: number): Membership[] {
  const companyIds: number[] = [];
  return person.locations.map((locationId) => {
    const companyId = locationOf(locationId)?.companyId ?? 0;
    if (!companyIds.includes(companyId)) companyIds.push(companyId);
    return {
      locationId,
      companyId,
      companyPersonId: 7000 + number * 10 + companyIds.indexOf(companyId),
      isGuest: person.guest !== undefined,
      mayOrderAsGuest: person.guest?.mayOrder ?? true,
      isAdministrator: person.administrator ?? false,
    };
  });
}

/**
 * Four office days a week: three at the first location, the last one at the second. Friday is the day at home. If the
 * world starts on a Friday, it is Monday instead, so that today is always an office day.
 */
function firstSchedule(id: number, locations: number[], today: string): Schedule {
  const [home = 0, other = home] = locations;
  const dayAtHome = weekdayOf(today) === 5 ? 2 : 6;
  const officeDays = [2, 3, 4, 5, 6].filter((day) => day !== dayAtHome);
  return {
    id,
    primary_location_id: home,
    default_product_view: 'pantrio',
    work_days: officeDays.map((day) => ({
      day_of_week: day,
      location_id: day === officeDays.at(-1) && wireWeekday(today) !== day ? other : home,
      start_time: null,
      end_time: null,
    })),
    out_of_office_days: [],
  };
}

/**
 * A schedule from before the person left an office: two of its three days are there. It has two absences in the next
 * weeks.
 */
function outdatedSchedule(id: number, former: number, other: number, today: string): Schedule {
  const inDays = (days: number) => addDays(mondayOf(today), days);
  return {
    id,
    primary_location_id: former,
    default_product_view: 'pantrio',
    work_days: [
      { day_of_week: 2, location_id: former, start_time: null, end_time: null },
      { day_of_week: 3, location_id: former, start_time: '09:00:00', end_time: '17:30:00' },
      { day_of_week: 5, location_id: other, start_time: '10:00:00', end_time: '15:00:00' },
    ],
    out_of_office_days: [
      { start_date: inDays(10), end_date: inDays(10) },
      { start_date: inDays(14), end_date: inDays(18) },
    ],
  };
}

function scheduleOf({ formerLocation, habits, locations }: PersonSeed, id: number, today: string) {
  if (formerLocation) return outdatedSchedule(id, formerLocation, locations.at(-1) ?? 0, today);
  return habits?.includes('regular') ? firstSchedule(id, locations, today) : null;
}

/** An empty account: no office, no card, no survey, no schedule. */
export const blankAccount: Account = {
  id: 0,
  profileId: 0,
  email: '',
  name: '',
  password: '',
  signIn: 'password',
  isStaff: false,
  usesNewInterface: true,
  dashboardVisited: false,
  anonymizeData: false,
  guestSubsidy: null,
  surveys: [],
  surveyRatings: [],
  hasCompletedDietarySetup: false,
  restrictionTags: [],
  optedOut: [],
  memberships: [],
  selectedCompanyPersonId: null,
  settings: {
    order_place_popup_viewed: false,
    dash3_view_menu_by: 'daily_locations',
    dash_filter_available_items_only: false,
    dash_filter_matches_taste_profile: false,
    notify_for_new_guests: false,
  },
  homeLocationId: null,
  schedule: null,
  scheduleCreatedOn: null,
  card: null,
  habits: [],
};

export function createAccounts(clock: Clock): Account[] {
  const today = todayOf(clock);
  return people.map((person, index) => {
    const number = index + 1;
    const asksBudget = memberships(person, number).some(({ companyId }) => companyOf(companyId).asksBudget);
    const schedule = scheduleOf(person, 8000 + number, today);
    return {
      ...blankAccount,
      id: 1000 + number,
      profileId: 5000 + number,
      email: person.email,
      name: person.name,
      password: PASSWORD,
      signIn: person.signIn,
      isStaff: person.staff ?? false,
      usesNewInterface: !person.usesOlderInterface,
      dashboardVisited: !person.firstVisit,
      guestSubsidy: person.guest?.subsidy ?? null,
      surveys: person.incompleteProfile ? [] : [completedSurvey(number, asksBudget)],
      hasCompletedDietarySetup: !person.incompleteProfile,
      restrictionTags: (person.restrictions ?? []).map(
        (name) => tagNamed([...dietary, ...allergens], name).id,
      ),
      memberships: memberships(person, number),
      settings: {
        ...blankAccount.settings,
        order_place_popup_viewed: !person.withoutCard && !person.firstVisit,
        dash_filter_matches_taste_profile: person.restrictions !== undefined,
        dash3_view_menu_by: `${person.weeklyView ? 'weekly' : 'daily'}_${schedule ? 'schedule' : 'locations'}`,
      },
      homeLocationId: person.withoutPrimaryLocation ? null : (person.locations[0] ?? null),
      schedule,
      scheduleCreatedOn: schedule ? today : null,
      card: person.withoutCard
        ? null
        : { id: 9000 + number, brand: 'Visa', obscured_number: '4242', exp_month: '8', exp_year: '2031' },
      habits: person.habits ?? [],
    };
  });
}

export const belongsTo = (account: Account, locationId: number | null) =>
  account.memberships.some((membership) => membership.locationId === locationId);

/** The person's id in the company of that office. */
export const companyPersonAt = (account: Account, locationId: number) =>
  account.memberships.find((membership) => membership.locationId === locationId)?.companyPersonId ?? null;

/** Null if there is none, or if the schedule names an office that the person has left. */
export function primaryLocationOf(account: Account): number | null {
  const locationId = account.schedule?.primary_location_id ?? account.homeLocationId;
  return belongsTo(account, locationId) ? locationId : null;
}

export function companiesOf(account: Account) {
  return [...new Set(account.memberships.map((membership) => membership.companyId))].map(companyOf);
}

/** The person's offices in the company for which the older interface's requests are answered. */
export function selectedMembershipsOf({ memberships: all, selectedCompanyPersonId }: Account) {
  const selected = selectedCompanyPersonId ?? all[0]?.companyPersonId;
  return all.filter(({ companyPersonId }) => companyPersonId === selected);
}

export const selectedCompanyOf = (account: Account) =>
  companyOf(selectedMembershipsOf(account)[0]?.companyId ?? 0);
