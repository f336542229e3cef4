import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';

import { colors, shadows } from '@/ui/theme/theme';

/** A bubble above the neighbouring view, aligned with its right edge. */
export function Tooltip({ children }: { children: ReactNode }) {
  return (
    <Animated.View entering={FadeIn.duration(150)} exiting={FadeOut.duration(150)} style={styles.place}>
      <View style={styles.bubble}>{children}</View>
      <View style={styles.arrow} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'flex-end', bottom: '100%', position: 'absolute', right: 0, zIndex: 1 },
  bubble: {
    backgroundColor: colors.background.b0,
    borderRadius: 12,
    paddingHorizontal: 12,
    paddingVertical: 10,
    ...shadows.float,
  },
  arrow: {
    borderLeftColor: colors.transparent,
    borderLeftWidth: 10,
    borderRightColor: colors.transparent,
    borderRightWidth: 10,
    borderTopColor: colors.background.b0,
    borderTopWidth: 10,
    marginRight: 8,
  },
});
