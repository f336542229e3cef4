import { Impersonate } from '../account/impersonation/Impersonate';
import { InviteColleague } from '../account/invite/InviteColleague';
import { MyAccount } from '../account/MyAccount';
import { ResetPassword } from '../account/password/ResetPassword';
import { CateringCalendar } from '../calendars/catering/CateringCalendar';
import { PantrioCalendar } from '../calendars/pantrio/PantrioCalendar';
import { MealDetails } from '../meal_details/catering/MealDetails';
import { PantrioMealDetails } from '../meal_details/pantrio/PantrioMealDetails';
import { AddItem } from '../ordering/item/page/AddItem';
import { MyOrders } from '../orders/MyOrders';
import { PickupCodeDetails } from '../orders/PickupCodeDetails';
import { CateringOverview } from '../overview/CateringOverview';
import { PantrioOverview } from '../overview/PantrioOverview';
import { MyTransactionDetails } from '../payments/MyTransactionDetails';
import { OfficeTransactionDetails, PendingTransactionDetails } from '../payments/OfficeDetails';
import { PaymentHistory } from '../payments/PaymentHistory';
import { IndividualPreferences } from '../preferences/IndividualPreferences';
import { LocationPreferences } from '../preferences/LocationPreferences';
import { CateringFindMyorder, PantrioFindMyOrder } from './FindMyOrderScreens';
import { LegacySurvey } from './LegacySurvey';

/** The main stack's screens, behind functions, so that each one's code runs when it is first opened. */
export const mainScreens = {
  AddItem: () => AddItem,
  CateringCalendar: () => CateringCalendar,
  CateringFindMyorder: () => CateringFindMyorder,
  CateringOverview: () => CateringOverview,
  Impersonate: () => Impersonate,
  IndividualPreferences: () => IndividualPreferences,
  InviteColleague: () => InviteColleague,
  LocationPreferences: () => LocationPreferences,
  MealDetails: () => MealDetails,
  MyAccount: () => MyAccount,
  MyOrders: () => MyOrders,
  MyTransactionDetails: () => MyTransactionDetails,
  OfficeTransactionDetails: () => OfficeTransactionDetails,
  PantrioCalendar: () => PantrioCalendar,
  PantrioFindMyOrder: () => PantrioFindMyOrder,
  PantrioMealDetails: () => PantrioMealDetails,
  PantrioOverview: () => PantrioOverview,
  PaymentHistory: () => PaymentHistory,
  PendingTransactionDetails: () => PendingTransactionDetails,
  PickupCodeDetails: () => PickupCodeDetails,
  PreferenceSurvey: () => LegacySurvey,
  ResetPassword: () => ResetPassword,
};
