import { createNativeStackNavigator } from '@react-navigation/native-stack';

import type { SignedOutRoutes } from '../core/navigation';
import { GuestOrderingInterstitial } from '../ui/GuestOrderingInterstitial';
import { PlainPlace } from './places/PlainPlace';

const Stack = createNativeStackNavigator<SignedOutRoutes>();

/** The screens for somebody who isn't signed in. */
export function SignedOutStack() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen component={PlainPlace} name="Login" />
      <Stack.Screen component={PlainPlace} name="ForgotPassword" />
      <Stack.Screen component={PlainPlace} name="VerifyAccount" />
      <Stack.Screen component={GuestOrderingInterstitial} name="GuestOrderingInterstitial" />
      <Stack.Screen component={PlainPlace} name="CreateAccount" />
      <Stack.Screen component={PlainPlace} name="LandingPage" />
      <Stack.Screen component={PlainPlace} name="RegisterWithGoogleCompanyCode" />
    </Stack.Navigator>
  );
}
