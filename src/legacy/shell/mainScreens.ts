import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import { GuestOrderingInterstitial } from '@/ui/pages/GuestOrderingInterstitial';
import { Intro } from '@/ui/pages/Intro';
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
import { getDetailScreenOptions, getMainScreenOptions, itemScreenOptions } from './screenOptions';

/** Each component is behind a function, so that its code runs when the screen is first opened. */
export type MainScreens = {
  [Name in keyof LegacyRoutes]?: [getComponent: () => ComponentType, options: NativeStackNavigationOptions];
};

const NO_HEADER = { headerShown: false };

export const pantrioScreens: MainScreens = {
  PantrioCalendar: [() => PantrioCalendar, getMainScreenOptions('Pantrio Calendar', { showsLocation: true })],
  PantrioOverview: [() => PantrioOverview, getMainScreenOptions('Pantrio Overview')],
  PantrioMealDetails: [
    () => PantrioMealDetails,
    getDetailScreenOptions('Meal Details', { showsLocation: true }),
  ],
  AddItem: [() => AddItem, itemScreenOptions],
  PaymentHistory: [() => PaymentHistory, getMainScreenOptions('Payment History')],
  MyTransactionDetails: [() => MyTransactionDetails, getDetailScreenOptions('My Transaction Details')],
  OfficeTransactionDetails: [
    () => OfficeTransactionDetails,
    getDetailScreenOptions('Past Transaction Details'),
  ],
  PendingTransactionDetails: [
    () => PendingTransactionDetails,
    getDetailScreenOptions('Pending Transaction Details'),
  ],
  PickupCodeDetails: [() => PickupCodeDetails, getDetailScreenOptions('Pickup Code Details')],
  MyOrders: [() => MyOrders, getDetailScreenOptions('My Orders')],
  GuestOrderingInterstitial: [() => GuestOrderingInterstitial, getDetailScreenOptions('')],
};

export const cateringScreens: MainScreens = {
  CateringCalendar: [() => CateringCalendar, getMainScreenOptions('Meal Calendar')],
  CateringOverview: [() => CateringOverview, getMainScreenOptions('Refectra Overview')],
  MealDetails: [() => MealDetails, getDetailScreenOptions('Meal Details')],
};

/** The screens of everybody who has one of the two products. */
export const sharedScreens: MainScreens = {
  // The swipe that goes back would conflict with the sliders and the swipe deck.
  PreferenceSurvey: [() => LegacySurvey, { ...NO_HEADER, gestureEnabled: false }],
  Impersonate: [() => Impersonate, getDetailScreenOptions('Impersonate')],
  MyAccount: [() => MyAccount, getDetailScreenOptions('My Account')],
  ResetPassword: [() => ResetPassword, NO_HEADER],
  PantrioFindMyOrder: [() => PantrioFindMyOrder, NO_HEADER],
  CateringFindMyorder: [() => CateringFindMyorder, NO_HEADER],
  IndividualPreferences: [() => IndividualPreferences, getMainScreenOptions('My Preference Profile')],
  LocationPreferences: [() => LocationPreferences, getMainScreenOptions('Location Preference Profile')],
  InviteColleague: [() => InviteColleague, getDetailScreenOptions('Invite Colleagues')],
};

/** Shown until the user has loaded. */
export const startScreen: MainScreens = {
  NoData: [() => Intro, getMainScreenOptions('', { hidesImpersonation: true })],
};
