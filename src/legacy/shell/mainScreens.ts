/* oxlint-disable typescript/no-unsafe-member-access -- `require` has no types; the phone test opens every screen */

/** The main stack's screens. Each one's code runs when it is first opened. */
export const mainScreens = {
  AddItem: () => require('../ordering/item/page/AddItem').AddItem,
  CateringCalendar: () => require('../calendars/catering/CateringCalendar').CateringCalendar,
  CateringFindMyorder: () => require('./FindMyOrderScreens').CateringFindMyorder,
  CateringOverview: () => require('../overview/CateringOverview').CateringOverview,
  Impersonate: () => require('../account/impersonation/Impersonate').Impersonate,
  IndividualPreferences: () => require('../preferences/IndividualPreferences').IndividualPreferences,
  InviteColleague: () => require('../account/invite/InviteColleague').InviteColleague,
  LocationPreferences: () => require('../preferences/LocationPreferences').LocationPreferences,
  MealDetails: () => require('../meal_details/catering/MealDetails').MealDetails,
  MyAccount: () => require('../account/MyAccount').MyAccount,
  MyOrders: () => require('../orders/MyOrders').MyOrders,
  MyTransactionDetails: () => require('../payments/MyTransactionDetails').MyTransactionDetails,
  OfficeTransactionDetails: () => require('../payments/OfficeDetails').OfficeTransactionDetails,
  PantrioCalendar: () => require('../calendars/pantrio/PantrioCalendar').PantrioCalendar,
  PantrioFindMyOrder: () => require('./FindMyOrderScreens').PantrioFindMyOrder,
  PantrioMealDetails: () => require('../meal_details/pantrio/PantrioMealDetails').PantrioMealDetails,
  PantrioOverview: () => require('../overview/PantrioOverview').PantrioOverview,
  PaymentHistory: () => require('../payments/PaymentHistory').PaymentHistory,
  PendingTransactionDetails: () => require('../payments/OfficeDetails').PendingTransactionDetails,
  PickupCodeDetails: () => require('../orders/PickupCodeDetails').PickupCodeDetails,
  PreferenceSurvey: () => require('./LegacySurvey').LegacySurvey,
  ResetPassword: () => require('../account/password/ResetPassword').ResetPassword,
};
