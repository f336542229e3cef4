/**
 * The route, a text or label that appears only when the screen has loaded, the route's parameters, and an element to
 * tap there.
 */
export type Screen = [route: string, sign: string | RegExp, params?: object, tap?: string];

const CURRY = 'Coconut Chickpea Curry with Jasmine Rice';
const LUNCH = { date: '2026-03-10', locationId: 412, mealType: 'Lunch', time: '12:00:00' };
const TODAYS_LUNCH = 7990101;
const BOX = { eaterName: 'Aldo', eaterNumber: 7, letterPrefix: 'K', menuItemId: 2101 };
const NEW_PERSON = { email: 'new@fernhill.example', name: 'New Person' };

const SIGNED_OUT_SCREENS: Screen[] = [
  ['Login', 'Sign into Your Account'],
  ['ForgotPassword', 'Reset password'],
  ['VerifyAccount', 'Request an invite'],
  ['RegisterWithGoogleCompanyCode', /^Company code/, { ...NEW_PERSON, idToken: '' }],
  ['LandingPage', 'Set up your account', { encodedEmail: btoa(NEW_PERSON.email), id: '' }],
  ['GuestOrderingInterstitial', /^Sorry, Guest Ordering/],
  ['CreateAccount', 'Full Name', { ...NEW_PERSON, locations: [] }],
];

const DASHBOARD_SCREENS: Screen[] = [
  ['Calendar', `Order ${CURRY}`],
  ['Calendar', /^Chickpeas simmered/, undefined, CURRY],
  ['Calendar', `Order ${CURRY}`, undefined, 'Close'],
  ['Meal Details', CURRY, LUNCH],
  ['Meal Details', 'View All Reviews', { ...LUNCH, date: '2026-03-09' }],
  ['Orders', 'Order Summary'],
  ['Orders', /^CHARGED?/i, { tab: 'invoices' }],
  ['Orders', 'Happy face', undefined, 'Past'],
  ['Taste Profile', 'Little Lantern'],
  ['Account', 'Sign Out'],
  ['Invite Colleague', 'Send registration invite'],
  ['Account Info', 'Change Password'],
  ['Billing Info', 'Edit'],
  ['My Schedule Settings', 'Set Default Calendar View'],
  ['Notifications', 'Order Reminders'],
  ['UserGuide', 'Overview', { screen: 'Calendar' }],
  ['UserGuideTabs', 'Schedule and Locations', { screen: { name: 'Calendar' } }],
  ['PreferenceSurvey', 'Gluten Free'],
  ['Calendar', 'Confirm Order', undefined, `Order ${CURRY}`],
  ['Calendar', '1 Item Ordered', undefined, 'Confirm Order'],
];

const STAFF_SCREENS: Screen[] = [
  ['Calendar', 'Meal Calendar'],
  ['Impersonate', 'Email'],
];

/** The order matters: the dish's page and the meal in progress need data from the screen before them. */
const LEGACY_SCREENS: Screen[] = [
  ['PantrioCalendar', 'Upcoming Meals'],
  ['PantrioMealDetails', new RegExp(CURRY), { mealId: TODAYS_LUNCH }],
  ['AddItem', /^Contains:/, { itemId: BOX.menuItemId, mealId: TODAYS_LUNCH }],
  [
    'PickupCodeDetails',
    'K 7',
    { menuItems: [{ id: BOX.menuItemId, name: CURRY }], order: [{ boxDisplayLabels: [BOX] }] },
  ],
  ['MyOrders', /^Tue, 3\/10/, { date: '2026-03-10' }],
  ['PaymentHistory', 'Paid'],
  ['PaymentHistory', '# EMP', undefined, 'Office Transactions'],
  ['PendingTransactionDetails', 'Employee Name', { transactionId: TODAYS_LUNCH }],
  ['OfficeTransactionDetails', 'Subsidized Amount', { transactionId: 7980101 }],
  ['MyTransactionDetails', 'Description', { transactionId: 351631 }],
  ['PantrioOverview', /^Like /],
  ['CateringCalendar', 'Today'],
  ['MealDetails', /^Like /, { id: 7980105 }],
  ['CateringOverview', /^Like /],
  ['IndividualPreferences', 'Little Lantern'],
  ['LocationPreferences', 'Little Lantern'],
  ['MyAccount', /4242/],
  ['ResetPassword', /^Confirm/],
  ['InviteColleague', /^Send/],
  ['PreferenceSurvey', 'Gluten Free'],
  ['GuestOrderingInterstitial', /^Sorry, Guest Ordering/],
  ['Modal', 'Logout', { screen: 'Profile' }],
];

const LEGACY_STAFF_SCREENS: Screen[] = [
  ['PantrioCalendar', 'Upcoming Meals'],
  ['Impersonate', 'User'],
];

/** What each person can see, on a new phone. The first screen opens by itself. */
interface Visit {
  email?: string;
  screens: Screen[];
  /** The screen from which all others are opened. Without this, each one is opened from the one before it. */
  home?: string;
  /** For staff, who can choose the older interface. */
  usesV2?: boolean;
}

export const VISITS: Visit[] = [
  { screens: SIGNED_OUT_SCREENS },
  { email: 'maya@fernhill.example', screens: DASHBOARD_SCREENS, home: 'Calendar' },
  { email: 'iris@orvane.example', screens: STAFF_SCREENS, home: 'Calendar' },
  { email: 'aldo@fernhill.example', screens: LEGACY_SCREENS },
  { email: 'iris@orvane.example', screens: LEGACY_STAFF_SCREENS, usesV2: true },
];
