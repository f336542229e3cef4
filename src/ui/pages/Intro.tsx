import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { armLinkReplay } from '@/core/navigation/deepLinks';
import { logout } from '@/core/session/logout';
import { TextButton } from '../buttons/TextButton';
import { Logo } from '../pictures/Logo';
import { Text } from '../Text';
import { colors } from '../theme/theme';

const SLOW_MS = 5_000;
const STUCK_MS = 30_000;

/** The product's logo on white, until anything else can be drawn. */
export function SplashFace({ children }: { children?: ReactNode }) {
  return (
    <View style={styles.page}>
      <Logo height={48} />
      {children}
    </View>
  );
}

/**
 * Shown while something essential loads. A pending link opens after it. It never gives up, because an outage must not
 * sign the user out. After a while it offers another account, in case this one always fails.
 */
export function Intro() {
  const [waited, setWaited] = useState(0);
  useEffect(() => {
    const endOfSplash = armLinkReplay();
    const timers = [SLOW_MS, STUCK_MS].map((time) => setTimeout(() => setWaited(time), time));
    return () => {
      endOfSplash();
      for (const timer of timers) clearTimeout(timer);
    };
  }, []);
  return (
    <SplashFace>
      {waited >= SLOW_MS && (
        <Animated.View accessibilityLiveRegion="polite" entering={FadeIn} style={styles.foot}>
          <ActivityIndicator accessibilityLabel="Loading" color={colors.secondary.s600} />
          <Text style={styles.hint}>This is taking longer than usual.</Text>
          {waited >= STUCK_MS && (
            <TextButton
              clickHandler={() => void logout('the user has chosen it')}
              textTwo="Use another account"
            />
          )}
        </Animated.View>
      )}
    </SplashFace>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    flex: 1,
    justifyContent: 'center',
  },
  // From the top, so that the hint stays in its place when the link joins it.
  foot: { alignItems: 'center', gap: 12, position: 'absolute', top: '78%' },
  hint: { color: colors.secondary.s600 },
});
