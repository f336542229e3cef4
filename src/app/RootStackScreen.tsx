import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';

import { resetSignedOutLink } from '@/core/navigation/deepLinks';
import type { SignedOutRoutes } from '@/core/navigation/navigation';
import { ForgotPassword } from '@/signin/ForgotPasswordScreen';
import { Login } from '@/signin/LoginScreen';
import { GuestOrderingInterstitial } from '@/ui/pages/GuestOrderingInterstitial';
import { SplashFace } from '@/ui/pages/Intro';

const Stack = createNativeStackNavigator<SignedOutRoutes>();

const loadRegistration = async () =>
  (await import('@/onboarding/registration/registrationScreens')).registrationScreens;

/** Loads behind the sign-in form. Not with `lazy`, whose fallback would flash even when the code is already there. */
function useRegistrationScreens() {
  const [screens, setScreens] = useState<Awaited<ReturnType<typeof loadRegistration>>>();
  useEffect(() => {
    loadRegistration().then(setScreens, () => undefined);
  }, []);
  return screens;
}

/** The screens shown while nobody is signed in. */
export function RootStackScreen() {
  const registration = useRegistrationScreens();
  useEffect(() => void resetSignedOutLink(), []);
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen component={Login} name="Login" />
      <Stack.Screen component={ForgotPassword} name="ForgotPassword" />
      <Stack.Screen component={registration?.VerifyAccount ?? SplashFace} name="VerifyAccount" />
      <Stack.Screen component={GuestOrderingInterstitial} name="GuestOrderingInterstitial" />
      <Stack.Screen component={registration?.CreateAccount ?? SplashFace} name="CreateAccount" />
      <Stack.Screen component={registration?.LandingPage ?? SplashFace} name="LandingPage" />
      <Stack.Screen
        component={registration?.RegisterWithGoogleCompanyCode ?? SplashFace}
        name="RegisterWithGoogleCompanyCode"
      />
    </Stack.Navigator>
  );
}
