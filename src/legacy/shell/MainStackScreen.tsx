import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import { screenLayout } from '@/dashboard/common/screenLayout';
import { GuestOrderingInterstitial } from '@/ui/pages/GuestOrderingInterstitial';
import { Intro } from '@/ui/pages/Intro';
import { useReload } from '@/ui/pages/useReload';
import { colors } from '@/ui/theme/legacyTheme';
import { selectHasCatering, selectHasPantrio } from '../state/app/header';
import { mobile_dashboard_app_set_up } from '../state/app/setUp';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import { checkOffices } from './checkOffices';
import { mainScreens } from './mainScreens';
import { getDetailScreenOptions, getMainScreenOptions, itemScreenOptions } from './screenOptions';
import { useLogoTaps } from './useLogoTaps';

const Stack = createNativeStackNavigator<LegacyRoutes>();

const NO_HEADER = { headerShown: false };

const NoData = () => <Intro />;

/** The screens of the user's products. The stack starts with the first one in the list. */
export function MainStackScreen() {
  const dispatch = useLegacyDispatch();
  const hasPantrio = useLegacySelector(selectHasPantrio);
  const hasCatering = useLegacySelector(selectHasCatering);
  const handleLogoClicked = useLogoTaps();
  useEffect(() => {
    void dispatch(mobile_dashboard_app_set_up());
  }, [dispatch]);
  useReload(hasPantrio || hasCatering, () => dispatch(checkOffices()));
  return (
    <Stack.Navigator screenLayout={screenLayout} screenOptions={{ contentStyle: styles.screen }}>
      {hasPantrio && (
        <>
          <Stack.Screen
            getComponent={mainScreens.PantrioCalendar}
            name="PantrioCalendar"
            options={getMainScreenOptions('Pantrio Calendar', handleLogoClicked, { showsLocation: true })}
          />
          <Stack.Screen
            getComponent={mainScreens.PantrioOverview}
            name="PantrioOverview"
            options={getMainScreenOptions('Pantrio Overview', handleLogoClicked)}
          />
          <Stack.Screen
            getComponent={mainScreens.PantrioMealDetails}
            name="PantrioMealDetails"
            options={getDetailScreenOptions('Meal Details', { showsLocation: true })}
          />
          <Stack.Screen getComponent={mainScreens.AddItem} name="AddItem" options={itemScreenOptions} />
          <Stack.Screen
            getComponent={mainScreens.PaymentHistory}
            name="PaymentHistory"
            options={getMainScreenOptions('Payment History', handleLogoClicked)}
          />
          <Stack.Screen
            getComponent={mainScreens.MyTransactionDetails}
            name="MyTransactionDetails"
            options={getDetailScreenOptions('My Transaction Details')}
          />
          <Stack.Screen
            getComponent={mainScreens.OfficeTransactionDetails}
            name="OfficeTransactionDetails"
            options={getDetailScreenOptions('Past Transaction Details')}
          />
          <Stack.Screen
            getComponent={mainScreens.PendingTransactionDetails}
            name="PendingTransactionDetails"
            options={getDetailScreenOptions('Pending Transaction Details')}
          />
          <Stack.Screen
            getComponent={mainScreens.PickupCodeDetails}
            name="PickupCodeDetails"
            options={getDetailScreenOptions('Pickup Code Details')}
          />
          <Stack.Screen
            getComponent={mainScreens.MyOrders}
            name="MyOrders"
            options={getDetailScreenOptions('My Orders')}
          />
          <Stack.Screen
            component={GuestOrderingInterstitial}
            name="GuestOrderingInterstitial"
            options={getDetailScreenOptions('')}
          />
        </>
      )}
      {hasCatering && (
        <>
          <Stack.Screen
            getComponent={mainScreens.CateringCalendar}
            name="CateringCalendar"
            options={getMainScreenOptions('Meal Calendar', handleLogoClicked)}
          />
          <Stack.Screen
            getComponent={mainScreens.CateringOverview}
            name="CateringOverview"
            options={getMainScreenOptions('Refectra Overview', handleLogoClicked)}
          />
          <Stack.Screen
            getComponent={mainScreens.MealDetails}
            name="MealDetails"
            options={getDetailScreenOptions('Meal Details')}
          />
        </>
      )}
      {hasPantrio || hasCatering ? (
        <>
          <Stack.Screen
            getComponent={mainScreens.PreferenceSurvey}
            name="PreferenceSurvey"
            // The swipe that goes back would conflict with the sliders and the swipe deck.
            options={{ ...NO_HEADER, gestureEnabled: false }}
          />
          <Stack.Screen
            getComponent={mainScreens.Impersonate}
            name="Impersonate"
            options={getDetailScreenOptions('Impersonate')}
          />
          <Stack.Screen
            getComponent={mainScreens.MyAccount}
            name="MyAccount"
            options={getDetailScreenOptions('My Account')}
          />
          <Stack.Screen getComponent={mainScreens.ResetPassword} name="ResetPassword" options={NO_HEADER} />
          <Stack.Screen
            getComponent={mainScreens.PantrioFindMyOrder}
            name="PantrioFindMyOrder"
            options={NO_HEADER}
          />
          <Stack.Screen
            getComponent={mainScreens.CateringFindMyorder}
            name="CateringFindMyorder"
            options={NO_HEADER}
          />
          <Stack.Screen
            getComponent={mainScreens.IndividualPreferences}
            name="IndividualPreferences"
            options={getMainScreenOptions('My Preference Profile', handleLogoClicked)}
          />
          <Stack.Screen
            getComponent={mainScreens.LocationPreferences}
            name="LocationPreferences"
            options={getMainScreenOptions('Location Preference Profile', handleLogoClicked)}
          />
          <Stack.Screen
            getComponent={mainScreens.InviteColleague}
            name="InviteColleague"
            options={getDetailScreenOptions('Invite Colleagues')}
          />
        </>
      ) : (
        <Stack.Screen
          component={NoData}
          name="NoData"
          options={getMainScreenOptions('', handleLogoClicked, { hidesImpersonation: true })}
        />
      )}
    </Stack.Navigator>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: colors.bgShaded } });
