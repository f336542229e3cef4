import { NavigationContainer } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';

import { GOOGLE_SSO_CONSTANTS } from '@/core/config';
import { followClock } from '@/core/http/catchUp';
import { sendWaitingRequests } from '@/core/http/waitingRequests';
import { navigationRef } from '@/core/navigation/navigation';
import { MixpanelProvider } from '@/core/reporting/analytics';
import { AuthContext } from '@/core/session/auth';
import { configureGoogleSignIn } from '@/platform/googleSignIn';
import { onLeave } from '@/platform/leaving';
import { setUpMessages } from '@/platform/push';
import { useIsRestarting } from '@/platform/restart';
import { PhoneFrame } from '@/ui/browser/PhoneFrame';
import { noteScreen } from '@/ui/doubleTaps';
import { ErrorBoundary } from '@/ui/pages/ErrorBoundary';
import { SplashFace } from '@/ui/pages/Intro';
import { StartAgainPage } from '@/ui/pages/StartAgainPage';
import { useFontsReady } from '@/ui/theme/fonts';
import { isIos } from '@/ui/theme/sizing';
import { colors } from '@/ui/theme/theme';
import { useTouchGuard } from '@/ui/useTouchGuard';
import { EnvironmentInfoModalView } from './EnvironmentInfoModalView';
import { ForceUpdateModal } from './ForceUpdateModal';
import { linking, returnLinking } from './linking';
import { RootScreens } from './RootScreens';
import { UnconfirmedNotice } from './UnconfirmedNotice';
import { useAuthState } from './useAuthState';
import { useStart } from './useStart';

export function App() {
  const isRestarting = useIsRestarting();
  const start = useStart();
  return (
    <PhoneFrame>
      {/* On iOS each screen sets the status bar's colour, and this component would only report an error. */}
      {!isIos() && <StatusBar style="dark" />}
      {isRestarting ? (
        <SplashFace />
      ) : (
        <ErrorBoundary renderFailure={() => <StartAgainPage />}>
          <MixpanelProvider>
            <SafeAreaProvider>
              <RootView isLaunch={start === 0} key={start} />
            </SafeAreaProvider>
          </MixpanelProvider>
        </ErrorBoundary>
      )}
    </PhoneFrame>
  );
}

/**
 * Begins like the first time whenever it appears: also in a second window, which Android can open in the same process,
 * and after a restart that failed.
 */
function RootView({ isLaunch }: { isLaunch: boolean }) {
  const areFontsReady = useFontsReady();
  const touchGuard = useTouchGuard();
  const { auth, state } = useAuthState();
  const { environmentModalVisibility, isAuthenticated, isUserOnDashboard3 } = state;
  useEffect(() => {
    configureGoogleSignIn(GOOGLE_SSO_CONSTANTS);
    setUpMessages();
  }, []);
  useEffect(() => onLeave(sendWaitingRequests), []);
  useEffect(followClock, []);
  return (
    <SafeAreaView
      {...touchGuard}
      // The sign-in page's picture reaches the lower edge.
      edges={isAuthenticated === false ? ['top', 'left', 'right'] : undefined}
      style={styles.screen}
    >
      <NavigationContainer
        documentTitle={{ enabled: false }}
        fallback={<SplashFace />}
        linking={isLaunch ? linking : returnLinking}
        // Deprecated, but waiting links need it: to open tabs by their name, and to get past an open drawer.
        navigationInChildEnabled
        onStateChange={() => noteScreen(navigationRef.getCurrentRoute()?.key)}
        ref={navigationRef}
      >
        <AuthContext value={auth}>
          <UnconfirmedNotice>
            <RootScreens
              isAuthenticated={areFontsReady ? isAuthenticated : null}
              isUserOnDashboard3={isUserOnDashboard3}
            />
          </UnconfirmedNotice>
        </AuthContext>
        <ForceUpdateModal />
      </NavigationContainer>
      <EnvironmentInfoModalView
        hideModal={() => void auth.hideEnvironmentInfoModal()}
        isVisible={environmentModalVisibility}
      />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: colors.secondary.s0, flex: 1 } });
