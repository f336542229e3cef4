import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { onStartProgress } from '@/core/http/askAgain';
import { hasLostAnswerSince, hasUnansweredRequestSince } from '@/core/http/http';
import { armLinkReplay } from '@/core/navigation/deepLinks';
import { logout } from '@/core/session/logout';
import { restartApplication } from '@/platform/restart';
import { Logo } from '../pictures/Logo';
import { Text } from '../Text';
import { colors } from '../theme/theme';

const SLOW_MS = 5_000;
const LIMIT_MS = 30_000;

/** Restarts a start that gets nothing new for this long. Signs out only if the services have answered everything. */
async function giveUp(): Promise<void> {
  await (hasLostAnswerSince(0) || hasUnansweredRequestSince(0)
    ? restartApplication()
    : logout('the start got no usable answer'));
}

/** The product's logo on white, until anything else can be drawn. */
export function SplashFace({ children }: { children?: ReactNode }) {
  return (
    <View style={styles.page}>
      <Logo height={48} />
      {children}
    </View>
  );
}

/** Shown while something essential loads. A pending link opens after it. */
export function Intro() {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const endOfSplash = armLinkReplay();
    const slow = setTimeout(() => setIsSlow(true), SLOW_MS);
    let limit: ReturnType<typeof setTimeout> | undefined;
    const countAgain = () => {
      clearTimeout(limit);
      limit = setTimeout(() => void giveUp(), LIMIT_MS);
    };
    countAgain();
    const stopListening = onStartProgress(countAgain);
    return () => {
      endOfSplash();
      stopListening();
      clearTimeout(slow);
      clearTimeout(limit);
    };
  }, []);
  return (
    <SplashFace>
      {isSlow && (
        <Animated.View accessibilityLiveRegion="polite" entering={FadeIn} style={styles.foot}>
          <ActivityIndicator accessibilityLabel="Loading" color={colors.secondary.s600} />
          <Text style={styles.hint}>This is taking longer than usual.</Text>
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
  foot: { alignItems: 'center', bottom: 64, gap: 12, position: 'absolute' },
  hint: { color: colors.secondary.s600 },
});
