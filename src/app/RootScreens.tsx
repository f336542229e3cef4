import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { lazy, Suspense, useEffect } from 'react';

import type { AppRoutes } from '@/core/navigation/navigation';
import { Intro, SplashFace } from '@/ui/pages/Intro';
import type { RootAuthState } from './authState';
import { RootStackScreen } from './RootStackScreen';

// Each interface's code is loaded only when one of its users signs in.
const loadDashboard = async () => ({
  default: (await import('./DashboardRoot')).DashboardRoot,
});
const DashboardRoot = lazy(loadDashboard);
const LegacyRoot = lazy(async () => ({ default: (await import('./LegacyRoot')).LegacyRoot }));

const Root = createNativeStackNavigator<Pick<AppRoutes, 'Main'>>();

type RootScreensProps = Pick<RootAuthState, 'isAuthenticated' | 'isUserOnDashboard3'>;

/** One boundary for all screens keeps the current one visible while the next one's code loads. */
export function RootScreens(props: RootScreensProps) {
  useEffect(() => {
    // Nearly every user has the dashboard, so its code is preloaded during the login check or while the password is
    // typed.
    loadDashboard().catch(() => undefined);
  }, []);
  return (
    <Suspense fallback={<SplashFace />}>
      <ScreensOfUser {...props} />
    </Suspense>
  );
}

/** The splash has no navigator, so the link that started the application waits for the first screen with one. */
function ScreensOfUser({ isAuthenticated, isUserOnDashboard3 }: RootScreensProps) {
  if (isAuthenticated === null) return <Intro />;
  if (isAuthenticated) return isUserOnDashboard3 ? <DashboardRoot /> : <LegacyRoot />;
  return (
    <Root.Navigator screenOptions={{ headerShown: false }}>
      <Root.Screen component={RootStackScreen} name="Main" />
    </Root.Navigator>
  );
}
