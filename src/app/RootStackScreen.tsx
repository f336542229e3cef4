import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';

import { resetSignedOutLink } from '@/core/navigation/deepLinks';
import type { SignedOutRoutes } from '@/core/navigation/navigation';
import { ForgotPassword } from '@/signin/ForgotPasswordScreen';
import { Login } from '@/signin/LoginScreen';
import { GuestOrderingInterstitial } from '@/ui/pages/GuestOrderingInterstitial';
import { SplashFace } from '@/ui/pages/Intro';
import { laterCode } from '@/ui/pages/laterCode';

const Stack = createNativeStackNavigator<SignedOutRoutes>();

const registration = laterCode(
  async () => (await import('@/onboarding/registration/registrationScreens')).registrationScreens,
  SplashFace,
);
const VerifyAccount = registration.screen((screens) => screens.VerifyAccount);
const CreateAccount = registration.screen((screens) => screens.CreateAccount);
const LandingPage = registration.screen((screens) => screens.LandingPage);
const RegisterWithGoogleCompanyCode = registration.screen((screens) => screens.RegisterWithGoogleCompanyCode);

/** The screens shown while nobody is signed in. */
export function RootStackScreen() {
  useEffect(() => {
    void resetSignedOutLink();
    // Behind the sign-in form, so that a tap opens them at once.
    registration.preload();
  }, []);
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen component={Login} name="Login" />
      <Stack.Screen component={ForgotPassword} name="ForgotPassword" />
      <Stack.Screen component={GuestOrderingInterstitial} name="GuestOrderingInterstitial" />
      <Stack.Screen component={VerifyAccount} name="VerifyAccount" />
      <Stack.Screen component={CreateAccount} name="CreateAccount" />
      <Stack.Screen component={LandingPage} name="LandingPage" />
      <Stack.Screen component={RegisterWithGoogleCompanyCode} name="RegisterWithGoogleCompanyCode" />
    </Stack.Navigator>
  );
}
