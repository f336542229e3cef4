/*
 * Answers what the dashboard asks about the user: session, profile, locations, roles, guest
 * limits, chosen view and subsidies. Most selectors build on `selectUserCompanyInfo` or on the
 * list of assigned locations, so a change to either reaches far. Those that would build a new list
 * or record on each call are memoised; the others return stored values or plain results. The
 * profile may still be without its lists, and the selectors that search them have fallbacks for
 * that.
 */
import { createSelector } from '@reduxjs/toolkit';

import { SUBSIDY_TYPE } from '@/core/enums';
import { VIEW_BY_MENU_TYPE } from '../constants/calendarConstants';
import { GUEST_SUBSIDY_TYPES } from '../constants/guestConstants';
import { ALL_TEXT, PRODUCT_TYPES } from '../constants/menuConstants';
import type { AssignedLocation, MealService } from '../records';
import type { V3State } from '../v3State';
import { getCalendarViewTypeAndMenusViewType } from './calendarView';
import { isOrvaneUser } from './staff';

/**
 * Ids are compared strictly with the numeric ids of the locations, so "12" as text finds nothing.
 * Text is allowed because of "All".
 */
type LocationId = number | string | null | undefined;

/**
 * One shared list, because a fresh one on each call would look like a change to every view that
 * reads it. It must not be modified.
 */
const noLocations: AssignedLocation[] = [];

export const selectUser = (state: V3State) => state.dashboard.APP.user;
/**
 * Still missing during the set-up, which is why the schedule's load also accepts cookies from its
 * caller.
 */
export const selectCookies = (state: V3State) => selectUser(state).cookies;
export const selectUserCompanyInfo = (state: V3State) => selectUser(state).userCompanyInfo;
export const selectDashboardVisited = (state: V3State) => selectUser(state).dashboardVisited;
export const selectUpcomingOrderCount = (state: V3State) => selectUserCompanyInfo(state).upcomingOrderCount;
export const selectUserDashboardFilterAvailableItemsOnly = (state: V3State) =>
  selectUserCompanyInfo(state).dashFilterAvailableItemsOnly;
export const selectUserDashboardMatchesTasteProfile = (state: V3State) =>
  selectUserCompanyInfo(state).dashFilterMatchesTasteProfile;
export const selectUserTasteProfile = (state: V3State) => selectUserCompanyInfo(state).dietaryAllergenInfo;
export const selectUserHasCompletedDietarySetup = (state: V3State) =>
  selectUserCompanyInfo(state).hasCompletedDietarySetup;
export const selectViewBy = (state: V3State) => selectUserCompanyInfo(state).dash3ViewMenuBy;
/**
 * Worked out from the email each time, so there is no stored flag that could fall out of step with
 * it.
 */
export const selectIsUserOrvaneUser = (state: V3State) => isOrvaneUser(selectUser(state).email);
/** Staff are looking at the application as this user. */
export const selectIsImpersonating = (state: V3State) => state.impersonate.isImpersonating;

/**
 * Undefined until the set-up has stored the profile; `selectUserCompanyInfoAssignedLocations` always returns a list.
 */
export const selectUserCompanyLocations = (state: V3State) => selectUserCompanyInfo(state).assignedLocations;

/**
 * The form to use for searching and counting, since no caller has to deal with a missing profile.
 */
export const selectUserCompanyInfoAssignedLocations = (state: V3State) =>
  selectUserCompanyLocations(state) ?? noLocations;

export const selectIsUserCompanyAdminForAnyLocation = (state: V3State) =>
  selectUserCompanyInfoAssignedLocations(state).some(({ isCompanyAdmin }) => isCompanyAdmin);

export const selectIsRestrictedDashboardDataAtAnyCompany = (state: V3State) =>
  selectUserCompanyInfo(state).companies?.some(({ restrictDashboardData }) => restrictDashboardData) ?? false;

/**
 * Mapping makes a new list, so the result is kept until the tags themselves are replaced.
 */
export const selectUserTasteProfileIds = createSelector([selectUserTasteProfile], (tags) =>
  (tags ?? []).map(({ id }) => id),
);

export const selectPrimaryLocation = (state: V3State) =>
  selectUserCompanyInfoAssignedLocations(state).find(({ isPrimaryLocation }) => isPrimaryLocation);

/**
 * Falls back from the primary location to the first of the list, and to null when there is none.
 * Saving a schedule calls this before and after the primary location changes, to see whether the
 * calendar has to follow.
 */
export const selectFirstLocationToShow = (state: V3State) =>
  (selectPrimaryLocation(state) ?? selectUserCompanyInfoAssignedLocations(state).at(0))?.locationId ?? null;

/**
 * Whether to ask for the primary location: if there are several, or if the calendar follows a schedule for one that the
 * user has left. Never asks staff who impersonate the user.
 */
export const selectMustChoosePrimaryLocation = (state: V3State) => {
  // A known primary location settles the question, whatever the schedule says.
  if (selectPrimaryLocation(state) || selectIsImpersonating(state)) return false;
  if (selectUserCompanyInfoAssignedLocations(state).length > 1) return true;
  // From here on the user has one location or none. If the schedule is for 13 and only 12 is
  // assigned, the question is asked, but only in the schedule view.
  const { primaryLocationId } = state.dashboard.myScheduleSettings.data;
  // A schedule without a location gives false, as there is nothing that the user could have left.
  // `selectAssignedLocation` is declared further down, which works because this body runs only
  // when called.
  const hasLeft = Boolean(primaryLocationId) && !selectAssignedLocation(state, primaryLocationId);
  return hasLeft && selectMenusViewType(state) === VIEW_BY_MENU_TYPE.schedule;
};

/** Undefined for a location that the user isn't assigned to, where they are neither administrator nor guest. */
export const selectAssignedLocation = (state: V3State, locationId: LocationId) =>
  selectUserCompanyInfoAssignedLocations(state).find((location) => location.locationId === locationId);

/**
 * Takes the id first and the state second, the reverse of the neighbouring selectors.
 */
export const selectUserCompanyInfoCompanyIdForLocationId = (locationId: LocationId, state: V3State) =>
  selectAssignedLocation(state, locationId)?.companyId ?? null;

/**
 * The comparison with true turns the undefined of an unassigned location into a plain false.
 */
export const selectIsUserCompanyAdminForLocation = (state: V3State, locationId: LocationId) =>
  selectAssignedLocation(state, locationId)?.isCompanyAdmin === true;

/**
 * Both flags must be on the same location. An administrator at one place with Pantrio at another
 * doesn't count.
 */
export const selectIsAdminOfPantrioLocation = (state: V3State) =>
  selectUserCompanyInfoAssignedLocations(state).some(
    ({ isCompanyAdmin, isPantrioLocation }) => isCompanyAdmin && isPantrioLocation,
  );

/**
 * An empty list gives true here, unlike in the check for closed guest ordering below, which asks
 * for at least one location.
 */
export const selectUserIsGuestInAllLocations = (state: V3State) =>
  selectUserCompanyInfoAssignedLocations(state).every(({ isGuest }) => isGuest);

/** A guest who may no longer order keeps access until the last order is eaten. A missing figure doesn't end it. */
const isClosedToGuest = ({ guestOrderingEnabled, isGuest, upcomingOrderCount }: AssignedLocation) =>
  isGuest && guestOrderingEnabled === false && upcomingOrderCount === 0;

export const selectUserLocationsGuestOrderingDisabledForGuest = (state: V3State) => {
  const locations = selectUserCompanyInfoAssignedLocations(state);
  // The length is checked because `every` is true for an empty list, which would shut out a user
  // whose locations aren't loaded yet.
  return locations.length > 0 && locations.every(isClosedToGuest);
};

export const selectUserLocationGuestOrderingDisabledForGuest = (state: V3State, locationId: LocationId) => {
  const location = selectAssignedLocation(state, locationId);
  // A location that the user isn't assigned to is not reported as closed.
  return location !== undefined && isClosedToGuest(location);
};

/** For one location, or for any of them with "All". */
export const selectIsGuestUserUnsubsidizedForLocation = (state: V3State, locationId: LocationId) => {
  // The kind of subsidy is stored once for the whole profile, so it can rule out every location
  // before any is looked at.
  if (!locationId || selectUserCompanyInfo(state).guestSubsidyType !== GUEST_SUBSIDY_TYPES.unsubsidized) {
    return false;
  }
  // For an employee at 12 who is a guest at 14, "All" and 14 give true and 12 gives false.
  return locationId === ALL_TEXT
    ? selectUserCompanyInfoAssignedLocations(state).some(({ isGuest }) => isGuest)
    : selectAssignedLocation(state, locationId)?.isGuest === true;
};

/**
 * Compares the ids as text, so that both 3 and "3" find company 3. An unknown company or a missing
 * setting gives false.
 */
export const selectIsCompanyKioskRatingsEnabled = (state: V3State, companyId: number | string) =>
  selectUserCompanyInfo(state).companies?.find((company) => String(company.companyId) === String(companyId))
    ?.displayKioskRatingsOnAdminClientDashboard ?? false;

/** Staff can view companies that they don't belong to. */
export const selectIsUserOrvaneUserViewingConsumptionDash = (
  state: V3State,
  companyId: number | null | undefined,
) =>
  selectIsUserOrvaneUser(state) &&
  Boolean(companyId) &&
  !selectUserCompanyInfoAssignedLocations(state).some((location) => location.companyId === companyId);

/**
 * Splits the one stored value in two: "weekly_locations" gives the calendar view "weekly" and the
 * menus view "locations". The pair is a new record, so it is kept until the stored value changes.
 */
export const selectMenuAndCalendarViewType = createSelector(
  [selectViewBy],
  getCalendarViewTypeAndMenusViewType,
);
export const selectMenusViewType = (state: V3State) => selectMenuAndCalendarViewType(state).menusViewType;
export const selectCalendarViewType = (state: V3State) =>
  selectMenuAndCalendarViewType(state).calendarViewType;

type ServiceWithSubsidy = Pick<MealService, 'hasBothRFAndPT' | 'items' | 'userSubsidyInformation'>;

/**
 * Either the flag for both products or at least one Pantrio item is enough. Missing items count as
 * none, so an empty service is left out.
 */
const hasPantrioItems = ({ hasBothRFAndPT, items }: Partial<ServiceWithSubsidy>) =>
  hasBothRFAndPT === true || (items?.[PRODUCT_TYPES.PANTRIO]?.length ?? 0) > 0;

/**
 * A service without subsidy information matches neither kind and so makes the whole answer below
 * false.
 */
const isFullOrPartialDollar = ({ userSubsidyInformation }: Partial<ServiceWithSubsidy>) =>
  userSubsidyInformation?.subsidyType === SUBSIDY_TYPE.full ||
  userSubsidyInformation?.subsidyType === SUBSIDY_TYPE.partialDollar;

/** Whether the page offers a filter for dishes that the user can afford. */
export const selectIsOnlyPartialDollarOrFullSubsidy = (state: V3State, isMealDetailsPage: boolean) => {
  const { calendar, mealDetails } = state.dashboard;
  // Details that aren't loaded yet stand in as an empty service, which the filter below removes,
  // so the answer is false until they arrive.
  const services: Partial<ServiceWithSubsidy>[] = isMealDetailsPage
    ? [mealDetails.mealsServiceDetails ?? {}]
    : calendar.mealsServices;
  // Services without Pantrio items have no say. Full and partial dollar together give true, one
  // Pantrio service by percentage makes it false, and the length check keeps a day without any
  // from passing.
  const pantrioServices = services.filter(hasPantrioItems);
  return pantrioServices.length > 0 && pantrioServices.every(isFullOrPartialDollar);
};
