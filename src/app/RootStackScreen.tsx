import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';

import { resetSignedOutLink } from '@/core/navigation/deepLinks';
import type { SignedOutRoutes } from '@/core/navigation/navigation';
import { ForgotPassword } from '@/signin/ForgotPasswordScreen';
import { Login } from '@/signin/LoginScreen';
import { GuestOrderingInterstitial } from '@/ui/pages/GuestOrderingInterstitial';
import { SplashFace } from '@/ui/pages/Intro';
import { LoadFailure } from '@/ui/pages/LoadFailure';

const Stack = createNativeStackNavigator<SignedOutRoutes>();

const loadRegistration = async () =>
  (await import('@/onboarding/registration/registrationScreens')).registrationScreens;

/** Loads behind the sign-in form. Not with `lazy`, whose fallback would flash even when the code is already there. */
function useRegistrationScreens() {
  const [screens, setScreens] = useState<Awaited<ReturnType<typeof loadRegistration>>>();
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => {
    if (!hasFailed) loadRegistration().then(setScreens, () => setHasFailed(true));
  }, [hasFailed]);
  return { hasFailed, loadAgain: () => setHasFailed(false), screens };
}

/** The screens shown while nobody is signed in. */
export function RootStackScreen() {
  const { hasFailed, loadAgain, screens } = useRegistrationScreens();
  useEffect(() => void resetSignedOutLink(), []);
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen component={Login} name="Login" />
      <Stack.Screen component={ForgotPassword} name="ForgotPassword" />
      <Stack.Screen component={GuestOrderingInterstitial} name="GuestOrderingInterstitial" />
      <Stack.Group
        screenLayout={({ children }) => (hasFailed ? <LoadFailure onRefresh={loadAgain} /> : children)}
      >
        <Stack.Screen component={screens?.VerifyAccount ?? SplashFace} name="VerifyAccount" />
        <Stack.Screen component={screens?.CreateAccount ?? SplashFace} name="CreateAccount" />
        <Stack.Screen component={screens?.LandingPage ?? SplashFace} name="LandingPage" />
        <Stack.Screen
          component={screens?.RegisterWithGoogleCompanyCode ?? SplashFace}
          name="RegisterWithGoogleCompanyCode"
        />
      </Stack.Group>
    </Stack.Navigator>
  );
}
