import type { PathConfigMap } from '@react-navigation/core';

import type { AppRoutes } from './navigation';

/** Which route path opens which screen. "Main" is the signed-out stack or the older generation's main stack. */
export const linkScreens: PathConfigMap<AppRoutes> = {
  Main: {
    // Puts sign-in below registration, so that the user can go back to it. The older generation's stack has no such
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
  'Meal Details': 'v3-dashboard/meal-details/:date/:time/:locationId/:mealType/:menusViewType?',
  'My Schedule Settings': 'v3-dashboard/schedule-settings',
  Tabs: {
    screens: {
      Account: 'v3-dashboard/account',
      Calendar: 'v3-dashboard/calendar/:date?',
      Orders: 'v3-dashboard/orders/:tab?',
      'Taste Profile': 'v3-dashboard/tasteProfile',
    },
  },
};
