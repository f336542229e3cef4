import {
  CommonActions,
  createNavigationContainerRef,
  type NavigatorScreenParams,
} from '@react-navigation/core';

/** Route names of the dashboard, the sign-in and the screens that both interfaces share. */
export const PAGE_NAME = {
  calendar: 'Calendar',
  orders: 'Orders',
  findMyOrder: 'FindMyOrder',
  tasteProfile: 'Taste Profile',
  account: 'Account',
  mealDetails: 'Meal Details',
  inviteColleague: 'Invite Colleague',
  accountInfo: 'Account Info',
  billingInfo: 'Billing Info',
  myScheduleSettings: 'My Schedule Settings',
  notifications: 'Notifications',
  impersonate: 'Impersonate',
  login: 'Login',
  createAccount: 'CreateAccount',
  verifyAccount: 'VerifyAccount',
  forgotPassword: 'ForgotPassword',
  registerWithGoogleCompanyCode: 'RegisterWithGoogleCompanyCode',
  preferenceSurvey: 'PreferenceSurvey',
  userGuide: 'UserGuide',
  userGuideTabs: 'UserGuideTabs',
} as const;

/** The backend's names for the ways in which an email address can sign in. */
export const LOGIN_METHODS = {
  requiresPassword: 'requires_password',
  ssoRedirect: 'sso_redirect',
} as const;

export interface MealDetailsRouteParams {
  /** "YYYY-MM-DD" in the meal service's time zone. */
  date: string;
  /** "HH:mm:ss" in the meal service's time zone. */
  time: string;
  /** A string when it comes from a link. */
  locationId: number | string;
  mealType: string;
  menusViewType?: string;
  previousScreenName?: string | null;
}

export interface CreateAccountParams {
  email?: string;
  locations?: { id: number; name: string; company_id: number; label: string }[];
  isRestrictedView?: boolean;
  loginMethod?: { loginMethod?: string; ssoRedirectUrl?: string | null };
  name?: string;
  googleSso?: boolean;
}

export interface PreferenceSurveyParams {
  /** The screen to return to instead of the calendar. */
  navigateBack?: { shouldNavigate: boolean; navigateTo: string };
}

type LocationLink = { locationId?: number | string | null; findMyOrder?: boolean };

// Type aliases, not interfaces: the navigators need parameter lists with an index signature.
export type TabRoutes = {
  Calendar: { date?: string; viewType?: string } | undefined;
  Orders: { tab?: string | null } | undefined;
  'Taste Profile': undefined;
  Account: undefined;
};

export type DashboardRoutes = {
  Loading: undefined;
  Tabs: NavigatorScreenParams<TabRoutes> | undefined;
  'Meal Details': MealDetailsRouteParams;
  'Invite Colleague': undefined;
  'Account Info': undefined;
  'Billing Info': undefined;
  'My Schedule Settings': undefined;
  Notifications: undefined;
  PreferenceSurvey: PreferenceSurveyParams | undefined;
  Impersonate: undefined;
  UserGuide: { screen?: string } | undefined;
  UserGuideTabs: { screen: { name: string } };
};

export type SignedOutRoutes = {
  Login: undefined;
  ForgotPassword: undefined;
  VerifyAccount: undefined;
  GuestOrderingInterstitial: undefined;
  CreateAccount: CreateAccountParams | undefined;
  LandingPage: { encodedEmail: string; id: string };
  RegisterWithGoogleCompanyCode: { idToken: string; email: string; name: string };
};

export type LegacyRoutes = Pick<DashboardRoutes, 'PreferenceSurvey' | 'Impersonate'> & {
  PantrioCalendar: LocationLink | undefined;
  PantrioOverview: undefined;
  PantrioMealDetails: {
    mealId?: number | string | null;
    locationId?: number | string | null;
    reloadPage?: boolean | null;
    navigateToRating?: string | null;
  };
  /** A dish of the meal that is open in the store. */
  AddItem: { itemId: number; mealId: number };
  PaymentHistory: undefined;
  MyTransactionDetails: { transactionId: number | string };
  OfficeTransactionDetails: { transactionId: number | string };
  PendingTransactionDetails: { transactionId: number | string };
  PickupCodeDetails: object;
  MyOrders: { date: string };
  CateringCalendar: LocationLink | undefined;
  CateringOverview: undefined;
  MealDetails: { id?: number | string | null; locationId?: number | string | null };
  MyAccount: { mealId?: number | string } | undefined;
  ResetPassword: undefined;
  PantrioFindMyOrder: { locationId: string };
  CateringFindMyorder: { locationId: string };
  IndividualPreferences: undefined;
  LocationPreferences: undefined;
  InviteColleague: undefined;
  GuestOrderingInterstitial: undefined;
  NoData: undefined;
};

/** All routes. "Main" is the signed-out stack, or the older interface's main stack. */
export type AppRoutes = TabRoutes &
  DashboardRoutes &
  SignedOutRoutes &
  LegacyRoutes & {
    Main: NavigatorScreenParams<SignedOutRoutes & LegacyRoutes> | undefined;
    /** The older interface's drawer. */
    Modal: NavigatorScreenParams<{ Profile: undefined }>;
  };

export type RouteName = keyof AppRoutes;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends AppRoutes {}
  }
}

export const navigationRef = createNavigationContainerRef<AppRoutes>();

type NavigateArguments<Name extends RouteName> = undefined extends AppRoutes[Name]
  ? [name: Name, params?: AppRoutes[Name]]
  : [name: Name, params: AppRoutes[Name]];

const tabs: Record<keyof TabRoutes, true> = {
  Calendar: true,
  Orders: true,
  'Taste Profile': true,
  Account: true,
};

export const isTabRoute = (name: string): name is keyof TabRoutes => name in tabs;

/**
 * Decides about a screen that is about to open, by calling `open` at once, later or never. Without a name, the step
 * drops the unsaved changes of an open meal.
 */
type ScreenGate = (open: () => void, name?: RouteName, params?: object) => void;

const openAtOnce: ScreenGate = (open) => open();
let gate = openAtOnce;

/** Lets an interface ask the user something before a screen opens. Returns the function that removes the gate. */
export function setScreenGate(newGate: ScreenGate): () => void {
  gate = newGate;
  return () => void (gate = openAtOnce);
}

/** Call this before a step that does more than open a screen. `navigate` and `navigateInMain` do it themselves. */
export const passScreenGate: ScreenGate = (...step) => gate(...step);

/** Opens a route from anywhere, or goes back to it when it is already open. */
export const navigate = <Name extends RouteName>(...[name, params]: NavigateArguments<Name>): void =>
  gate(() => openLinkedScreen(name, params), name, params);

/** Like `navigate`, but passes no gate. For screens that a link opens. */
export function openLinkedScreen(name: RouteName, params?: object): void {
  if (!navigationRef.isReady()) return;
  // The library doesn't look for a route inside the screens below the current one.
  const action = isTabRoute(name)
    ? CommonActions.navigate('Tabs', { screen: name, params }, { pop: true })
    : CommonActions.navigate(name, params, { pop: true });
  navigationRef.dispatch(action);
}

/** Like `navigate`, for the older interface's main stack, also from its drawer, which it closes. */
export function navigateInMain<Name extends keyof LegacyRoutes>(
  ...[screen, params]: NavigateArguments<Name>
): void {
  if (!navigationRef.isReady()) return;
  const action = CommonActions.navigate('Main', { params, pop: true, screen }, { pop: true });
  gate(() => navigationRef.dispatch(action), screen, params);
}

/** Opens the first screen. If the user has opened the drawer during the start, it stays open above that screen. */
export function startInMain(screen: keyof LegacyRoutes): void {
  const main = navigationRef.getRootState()?.routes.find(({ name }) => name === 'Main');
  if (!main) return;
  const action = CommonActions.setParams({ params: undefined, pop: true, screen });
  navigationRef.dispatch({ ...action, source: main.key });
}
