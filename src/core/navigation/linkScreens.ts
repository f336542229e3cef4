import type { PathConfigMap } from '@react-navigation/core';

import { dashboardLinks } from './dashboardLinks';
import { type AppRoutes, isTabRoute } from './navigation';

const getDashboardPaths = (isInTabs: boolean): Record<string, string> =>
  Object.fromEntries(
    dashboardLinks
      .filter(({ screen }) => isTabRoute(screen) === isInTabs)
      .map(({ path, screen }) => [screen, path]),
  );

/** Which route path opens which screen. "Main" is the signed-out stack or the older interface's main stack. */
export const linkScreens: PathConfigMap<AppRoutes> = {
  Main: {
    // Puts sign-in below registration, so that the user can go back to it. The older interface's stack has no such
    // route.
    initialRouteName: 'Login',
    screens: {
      CateringCalendar: 'catering/calendar/:locationId',
      CateringFindMyorder: 'catering/findmyorder/:locationId',
      PantrioCalendar: 'pantrio/calendar/:locationId',
      PantrioFindMyOrder: 'pantrio/findmyorder/:locationId',
      PantrioMealDetails: 'pantrio/mealdetails/:mealId/:locationId/:navigateToRating?',
      GuestOrderingInterstitial: 'guestOrdering',
      IndividualPreferences: 'individual-preferences',
      LandingPage: 'catering_survey#/:encodedEmail/:id',
      LocationPreferences: 'group-preferences',
      MealDetails: 'catering/mealdetails/:id/:locationId/:navigateToRating?',
      PreferenceSurvey: 'profileBuilder',
      VerifyAccount: 'invite',
    },
  },
  ...getDashboardPaths(false),
  Tabs: { screens: getDashboardPaths(true) },
};
