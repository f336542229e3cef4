import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';

import { resetSignedOutLink } from '@/core/navigation/deepLinks';
import type { SignedOutRoutes } from '@/core/navigation/navigation';
import { ForgotPassword } from '@/signin/ForgotPasswordScreen';
import { Login } from '@/signin/LoginScreen';
import { GuestOrderingInterstitial } from '@/ui/pages/GuestOrderingInterstitial';
import { PlaceholderScreen } from './PlaceholderScreen';

const Stack = createNativeStackNavigator<SignedOutRoutes>();

/** The screens shown while nobody is signed in. */
export function RootStackScreen() {
  useEffect(() => void resetSignedOutLink(), []);
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen component={Login} name="Login" />
      <Stack.Screen component={ForgotPassword} name="ForgotPassword" />
      <Stack.Screen component={PlaceholderScreen} name="VerifyAccount" />
      <Stack.Screen component={GuestOrderingInterstitial} name="GuestOrderingInterstitial" />
      <Stack.Screen component={PlaceholderScreen} name="CreateAccount" />
      <Stack.Screen component={PlaceholderScreen} name="LandingPage" />
      <Stack.Screen component={PlaceholderScreen} name="RegisterWithGoogleCompanyCode" />
    </Stack.Navigator>
  );
}
