import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { lazy, Suspense } from 'react';

import type { AppRoutes } from '../core/navigation';
import { IntroSplash, SplashFace } from '../ui/IntroSplash';
import type { RootAuthState } from './authState';
import { SignedOutStack } from './SignedOutStack';

// Each generation loads when somebody of it signs in.
const DashboardShell = lazy(async () => ({
  default: (await import('../dashboard/shell/DashboardShell')).DashboardShell,
}));
const LegacyShell = lazy(async () => ({
  default: (await import('../legacy/shell/LegacyPlace')).LegacyPlace,
}));

const Root = createNativeStackNavigator<Pick<AppRoutes, 'Main'>>();

type RootScreensProps = Pick<RootAuthState, 'isAuthenticated' | 'isUserOnDashboard3'>;

/** Without a navigator behind the splash, a link that started the application waits for the first one that has it. */
export function RootScreens({ isAuthenticated, isUserOnDashboard3 }: RootScreensProps) {
  if (isAuthenticated === null) return <IntroSplash requestMark={0} />;
  if (!isAuthenticated) {
    return (
      <Root.Navigator screenOptions={{ headerShown: false }}>
        <Root.Screen component={SignedOutStack} name="Main" />
      </Root.Navigator>
    );
  }
  return (
    <Suspense fallback={<SplashFace />}>{isUserOnDashboard3 ? <DashboardShell /> : <LegacyShell />}</Suspense>
  );
}
