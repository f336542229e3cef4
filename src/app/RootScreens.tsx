import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { lazy, Suspense, useEffect } from 'react';

import type { AppRoutes } from '../core/navigation';
import { IntroSplash, SplashFace } from '../ui/IntroSplash';
import type { RootAuthState } from './authState';
import { SignedOutStack } from './SignedOutStack';

// Each generation loads when somebody of it signs in.
const loadDashboard = async () => ({
  default: (await import('../dashboard/shell/DashboardShell')).DashboardShell,
});
const DashboardShell = lazy(loadDashboard);
const LegacyShell = lazy(async () => ({
  default: (await import('../legacy/shell/LegacyPlaceholder')).LegacyPlaceholder,
}));

const Root = createNativeStackNavigator<Pick<AppRoutes, 'Main'>>();

type RootScreensProps = Pick<RootAuthState, 'isAuthenticated' | 'isUserOnDashboard3'>;

/** What shows stays while the next screens load, because this boundary stays too: a new one would cover it with its own. */
export function RootScreens(props: RootScreensProps) {
  useEffect(() => {
    // Nearly everybody has the dashboard: it loads while the service is still asked, or the password typed.
    loadDashboard().catch(() => undefined);
  }, []);
  return (
    <Suspense fallback={<SplashFace />}>
      <ScreensOfUser {...props} />
    </Suspense>
  );
}

/** Without a navigator behind the splash, a link that started the application waits for the first one that has it. */
function ScreensOfUser({ isAuthenticated, isUserOnDashboard3 }: RootScreensProps) {
  if (isAuthenticated === null) return <IntroSplash requestMark={0} />;
  if (isAuthenticated) return isUserOnDashboard3 ? <DashboardShell /> : <LegacyShell />;
  return (
    <Root.Navigator screenOptions={{ headerShown: false }}>
      <Root.Screen component={SignedOutStack} name="Main" />
    </Root.Navigator>
  );
}
