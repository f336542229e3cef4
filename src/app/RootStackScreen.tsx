import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';

import { resetSignedOutLink } from '@/core/navigation/deepLinks';
import type { SignedOutRoutes } from '@/core/navigation/navigation';
import { RegisterWithGoogleCompanyCode } from '@/onboarding/registration/company_code/RegisterWithGoogleCompanyCode';
import { VerifyAccount } from '@/onboarding/registration/company_code/VerifyAccount';
import { CreateAccount } from '@/onboarding/registration/create_account/CreateAccount';
import { LandingPage } from '@/onboarding/registration/landing/LandingPage';
import { ForgotPassword } from '@/signin/ForgotPasswordScreen';
import { Login } from '@/signin/LoginScreen';
import { GuestOrderingInterstitial } from '@/ui/pages/GuestOrderingInterstitial';

const Stack = createNativeStackNavigator<SignedOutRoutes>();

/** The screens shown while nobody is signed in. */
export function RootStackScreen() {
  useEffect(() => void resetSignedOutLink(), []);
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen component={Login} name="Login" />
      <Stack.Screen component={ForgotPassword} name="ForgotPassword" />
      <Stack.Screen component={GuestOrderingInterstitial} name="GuestOrderingInterstitial" />
      {/* `getComponent` loads these screens only when they open, because users register only once. */}
      <Stack.Screen getComponent={() => VerifyAccount} name="VerifyAccount" />
      <Stack.Screen getComponent={() => CreateAccount} name="CreateAccount" />
      <Stack.Screen getComponent={() => LandingPage} name="LandingPage" />
      <Stack.Screen getComponent={() => RegisterWithGoogleCompanyCode} name="RegisterWithGoogleCompanyCode" />
    </Stack.Navigator>
  );
}
