/*
 * Answers the calls about a person's profile, settings, work schedule and dietary tags. The newer
 * and the older interface each have their own profile shape, built from the same account with
 * shared helpers for offices, companies and personal facts. Updates write straight to the account
 * object, and the profile updates then build their reply from it, so the reply shows the state
 * after the change. The account's single schedule is replaced as a whole, not merged.
 */
import type { Route } from '../http/router';
import { created, fields, isRecord, notFound, numbers, ok, refuse, route, text } from '../http/router';
import type { Account, Membership, Schedule } from '../world/accounts';
import { companiesOf, primaryLocationOf, selectedCompanyOf, selectedMembershipsOf } from '../world/accounts';
import { isoDate, now } from '../world/clock';
import { upcomingLines } from '../world/orders';
import type { Company } from '../world/places';
import { companyOf, locationOf } from '../world/places';
import { findMeal } from '../world/services';
import { allergens, cuisines, dietary, idsAndNames, restrictionTags } from '../world/tags';
import { nextId } from '../world/world';
import type { World } from '../world/world';

/**
 * Guest ordering depends on the person's membership, the other three on the location itself. If
 * the location isn't found, those three are false.
 */
function locationAnswer({ locationId, mayOrderAsGuest }: Membership) {
  const location = locationOf(locationId);
  return {
    guest_ordering_enabled: mayOrderAsGuest,
    is_pantrio_location: location?.servesPantrio ?? false,
    is_catering_location: location?.servesRefectra ?? false,
    pantrio_show_prices_fully_loaded: location?.showsFullPrices ?? false,
  };
}

/**
 * An office that isn't found still gets an entry, with an empty name, so the list stays as long as
 * the memberships.
 */
const assignmentAnswer = (membership: Membership) => ({
  ...locationAnswer(membership),
  location_id: membership.locationId,
  location_name: locationOf(membership.locationId)?.name ?? '',
  company_id: membership.companyId,
  company_person_id: membership.companyPersonId,
  is_guest: membership.isGuest,
});

/**
 * The budgets are stored as an object with the meal type as key, and the answer needs a list: `{
 * Lunch: 1500 }` becomes one entry with `meal_type` "Lunch" and `max_budget_cents` 1500. The key's
 * case is kept here.
 */
const companyAnswer = (company: Company) => ({
  name: company.name,
  guest_meal_service_limits: Object.entries(company.guestBudgets).map(([meal_type, max_budget_cents]) => ({
    meal_type,
    max_budget_cents,
  })),
  email_domains: company.emailDomains,
  allow_employee_invites: company.allowsInvites,
  restrict_dashboard_data: company.restrictsData,
});

/**
 * Tag ids that `restrictionTags` doesn't know vanish, because flatMap drops the empty list. Only
 * the first survey decides about completion; without one the answer is false.
 */
const personAnswer = (person: Account) => ({
  dietary_allergen_info: person.restrictionTags.flatMap((id) => restrictionTags.get(id) ?? []),
  has_completed_survey: person.surveys[0]?.status === 'complete',
  anonymize_data: person.anonymizeData,
});

function profileOf(world: World, person: Account) {
  // Fetched once, then used both for the total and for the count at each office.
  const upcoming = upcomingLines(world, person);
  // Called with an office id, this returns a filter for lines. A line whose menu isn't found
  // matches no office but still counts in the total, so the office counts can add up to less than
  // the total.
  const isAt = (locationId: number) => (line: { meal: number }) =>
    findMeal(world, line.meal)?.service.location.id === locationId;
  // The settings are spread last, so a setting would win over a field of the same name above it.
  return {
    ...personAnswer(person),
    id: person.profileId,
    assigned_locations: person.memberships.map((membership) => ({
      ...assignmentAnswer(membership),
      upcoming_order_count: upcoming.filter(isAt(membership.locationId)).length,
      is_primary_location: membership.locationId === primaryLocationOf(person),
      is_company_admin: membership.isAdministrator,
    })),
    companies: companiesOf(person).map((company) => ({
      ...companyAnswer(company),
      company_id: company.id,
      acceptable_food_leftover_pct: 12.5,
      show_consumption_dash_to_company_admins: true,
      display_kiosk_ratings_on_admin_client_dashboard: false,
    })),
    upcoming_order_count: upcoming.length,
    guest_subsidy_type: person.guestSubsidy,
    has_completed_dietary_setup: person.hasCompletedDietarySetup,
    my_schedule: person.schedule?.id ?? null,
    my_schedule_created_at: person.scheduleCreatedOn,
    ...person.settings,
  };
}

/** The older interface's profile. Its `company` is the selected one, with the person's own offices there. */
function legacyProfileOf(person: Account) {
  // The selected memberships supply the id, the administrator flag and the company's `locations`.
  // `all_assigned_locations` goes through all memberships instead.
  const selected = selectedMembershipsOf(person);
  const company = selectedCompanyOf(person);
  // Kept in a variable because its limits are needed again: below, they replace the spread ones
  // with lower-case meal types, "Lunch" becoming "lunch". That field must stay after `...answer`,
  // or the original case would win.
  const answer = companyAnswer(company);
  // Undefined if there are no surveys, in which case `consumption_data` is undefined too.
  const [survey] = person.surveys;
  // This `id` belongs to the first selected membership and is undefined if there is none, while
  // the newer profile gives `profileId`. One administrator role among the selected memberships is
  // enough for `is_company_admin`.
  return {
    ...personAnswer(person),
    id: selected[0]?.companyPersonId,
    is_company_admin: selected.some(({ isAdministrator }) => isAdministrator),
    consumption_data: survey && {
      entree: survey.entree_oz,
      starch: survey.starch_oz,
      vegetable: survey.vegetable_oz,
      salad: survey.salad_oz,
    },
    all_assigned_locations: person.memberships.map((membership) => ({
      ...assignmentAnswer(membership),
      company_name: companyOf(membership.companyId).name,
    })),
    company: {
      ...answer,
      id: company.id,
      guest_meal_service_limits: answer.guest_meal_service_limits.map((limit) => ({
        ...limit,
        meal_type: limit.meal_type.toLowerCase(),
      })),
      has_completed_survey: true,
      hide_subsidy_used: company.hidesSubsidyUsed ?? false,
      is_view_my_order_qrcode_enabled: company.hasQrCodes ?? false,
      locations: selected.map((membership) => ({
        ...locationAnswer(membership),
        id: membership.locationId,
        label: locationOf(membership.locationId)?.name ?? '',
      })),
    },
  };
}

/**
 * The on/off settings that the PATCH route accepts. A flag that isn't listed is ignored there. `as
 * const` keeps the exact names, so they can index the settings.
 */
const flags = [
  'order_place_popup_viewed',
  'dash_filter_available_items_only',
  'dash_filter_matches_taste_profile',
  'notify_for_new_guests',
] as const;

/**
 * The id comes from the caller, never from the body: POST passes a new one and PUT the existing
 * one.
 */
function readSchedule(body: unknown, id: number): Schedule {
  const schedule = fields(body);
  // Anything but a list counts as an empty one, and entries that aren't records are skipped below.
  // Since the result replaces the old schedule, a PUT that leaves out `work_days` clears them.
  const days: unknown[] = Array.isArray(schedule['work_days']) ? schedule['work_days'] : [];
  const absences: unknown[] = Array.isArray(schedule['out_of_office_days'])
    ? schedule['out_of_office_days']
    : [];
  // An empty start or end time is stored as null, and a missing view falls back to `pantrio`. A
  // missing office id becomes NaN.
  return {
    id,
    primary_location_id: Number(schedule['primary_location_id']),
    default_product_view: text(schedule['default_product_view']) || 'pantrio',
    work_days: days.filter(isRecord).map((day) => ({
      day_of_week: Number(day['day_of_week']),
      location_id: Number(day['location_id']),
      start_time: text(day['start_time']) || null,
      end_time: text(day['end_time']) || null,
    })),
    out_of_office_days: absences
      .filter(isRecord)
      .map((absence) => ({ start_date: text(absence['start_date']), end_date: text(absence['end_date']) })),
  };
}

export const profileRoutes: Route[] = [
  route('GET /api/v5/dashboard/me/', ({ world, person }) => ok(profileOf(world, person))),
  route('PATCH /api/v5/dashboard/me/', ({ world, person, body }) => {
    const changes = fields(body);
    // Only real booleans count: the string "true" changes nothing, and an absent flag keeps its
    // value.
    for (const flag of flags) {
      const value = changes[flag];
      if (typeof value === 'boolean') person.settings[flag] = value;
    }
    // Two spellings of the key lead to the same setting. The first wins unless it is null or
    // absent, and an empty result leaves the setting alone.
    const view = text(changes['dash_3_view_menu_by'] ?? changes['dash3_view_menu_by']);
    if (view) person.settings.dash3_view_menu_by = view;
    return ok(profileOf(world, person));
  }),
  route('GET /api/v4/catering/me', ({ person }) => ok({ results: legacyProfileOf(person) })),
  route('PUT /api/v4/catering/me', ({ person, body }) => {
    // A value that isn't a boolean changes nothing, yet the call still answers with the current
    // profile.
    const isAnonymous = fields(body)['anonymize_data'];
    if (typeof isAnonymous === 'boolean') person.anonymizeData = isAnonymous;
    return ok({ results: legacyProfileOf(person) });
  }),
  route('POST /api/v4/catering/switch_selected_company_person', ({ person, body }) => {
    const chosen = fields(body)['new_selected_company_person_id'];
    // The comparison is strict, so a numeric id sent as a string finds nothing. Searching the
    // person's own memberships keeps them from selecting someone else's.
    const membership = person.memberships.find(({ companyPersonId }) => companyPersonId === chosen);
    if (!membership) return refuse(400, { detail: 'This membership is not yours.' });
    person.selectedCompanyPersonId = membership.companyPersonId;
    return ok();
  }),
  route('GET /api/v4/catering/metatags', () =>
    ok({
      results: {
        allergen: idsAndNames(allergens),
        cuisine: idsAndNames(cuisines),
        dietary: idsAndNames(dietary),
      },
    }),
  ),
  route('GET /api/v5/dashboard/user_schedule/:id', ({ person, params }) =>
    person.schedule && String(person.schedule.id) === params[0] ? ok(person.schedule) : notFound,
  ),
  route('POST /api/v5/dashboard/user_schedule', ({ world, person, body }) => {
    // Replaces an earlier schedule, if there is one, under a new id. The creation date is set here
    // only, so a later PUT leaves it as it was.
    person.schedule = readSchedule(body, nextId(world));
    person.scheduleCreatedOn = isoDate(now(world.clock));
    return created(person.schedule);
  }),
  route('PUT /api/v5/dashboard/user_schedule/:id', ({ person, params, body }) => {
    // Having no schedule and naming a different id give the same answer. Past this check the
    // schedule exists, so its id can be reused.
    if (!person.schedule || String(person.schedule.id) !== params[0]) return notFound;
    person.schedule = readSchedule(body, person.schedule.id);
    return ok(person.schedule);
  }),
  route('POST /cateringsurvey/user_tags', ({ person, body }) => {
    // Unknown ids are dropped without an error, and the reply shows which were kept. The new list
    // replaces the old one, so an empty list clears the tags and still marks the setup as
    // complete.
    person.restrictionTags = numbers(fields(body)['tags']).filter((id) => restrictionTags.has(id));
    person.hasCompletedDietarySetup = true;
    return ok({ selected_tags: person.restrictionTags });
  }),
  route('GET /cateringsurvey/user_tags', ({ person }) => ok({ selected_tags: person.restrictionTags })),
];
