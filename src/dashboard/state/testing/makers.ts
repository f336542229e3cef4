import type { Company, UserCompanyInfo } from '../records';
import type { UserState } from '../user/profileChanges';
import { makeLocation } from './dishes';

/** Ordinary people of the dashboard: as the backend describes them, and as the store keeps them. */

export const session = { sso_session: 'key' };

/** The answer of GET /me. */
export function wireAccount(attributes: object = {}) {
  return {
    data: {
      id: '501',
      attributes: {
        email: 'ann@acme.example',
        name: 'Ann Lee',
        isSsoUser: false,
        isManagedUser: false,
        dashboardVisited: true,
        ...attributes,
      },
    },
  };
}

export function wireLocation(fields: object = {}) {
  return {
    location_id: 12,
    location_name: 'Harbour Office',
    company_id: 3,
    company_person_id: 30,
    is_guest: false,
    guest_ordering_enabled: true,
    upcoming_order_count: 0,
    is_primary_location: true,
    is_company_admin: false,
    is_pantrio_location: true,
    is_catering_location: false,
    pantrio_show_prices_fully_loaded: false,
    ...fields,
  };
}

/** The answer of GET /api/v5/dashboard/me/. */
export function wireProfile(fields: object = {}) {
  return {
    id: 77,
    assigned_locations: [wireLocation()],
    companies: [
      { company_id: 3, name: 'Acme', guest_meal_service_limits: [], email_domains: ['acme.example'] },
    ],
    upcoming_order_count: 2,
    dietary_allergen_info: [{ id: 365, name: 'Vegan', category: 12 }],
    has_completed_dietary_setup: true,
    has_completed_survey: true,
    my_schedule: null,
    my_schedule_created_at: null,
    dash3_view_menu_by: 'daily_locations',
    dash_filter_available_items_only: false,
    dash_filter_matches_taste_profile: false,
    order_place_popup_viewed: false,
    notify_for_new_guests: false,
    anonymize_data: false,
    ...fields,
  };
}

export function makeCompany(fields: Partial<Company> = {}): Company {
  return {
    companyId: 3,
    name: 'Acme',
    guestMealServiceLimits: [],
    emailDomains: ['acme.example'],
    allowEmployeeInvites: true,
    restrictDashboardData: false,
    showConsumptionDashToCompanyAdmins: false,
    displayKioskRatingsOnAdminClientDashboard: false,
    ...fields,
  };
}

export function makeProfile(fields: Partial<UserCompanyInfo> = {}): UserCompanyInfo {
  return {
    id: 77,
    assignedLocations: [makeLocation()],
    companies: [makeCompany()],
    upcomingOrderCount: 2,
    dietaryAllergenInfo: [{ id: 365, name: 'Vegan', category: 12 }],
    hasCompletedDietarySetup: true,
    hasCompletedSurvey: true,
    mySchedule: null,
    myScheduleCreatedAt: null,
    dash3ViewMenuBy: 'daily_locations',
    dashFilterAvailableItemsOnly: false,
    dashFilterMatchesTasteProfile: false,
    orderPlacePopupViewed: false,
    notifyForNewGuests: false,
    anonymizeData: false,
    ...fields,
  };
}

/** A user after the set-up. */
export function makeUser(
  profile: Partial<UserCompanyInfo> = {},
  account: Partial<UserState> = {},
): UserState {
  return {
    id: 501,
    email: 'ann@acme.example',
    name: 'Ann Lee',
    isSsoUser: false,
    isManagedUser: false,
    multiUserId: 77,
    dashboardVisited: true,
    cookies: session,
    userCompanyInfo: makeProfile(profile),
    reloads: [],
    savedFilters: { dashFilterAvailableItemsOnly: false, dashFilterMatchesTasteProfile: false },
    filterSaves: {},
    ...account,
  };
}
