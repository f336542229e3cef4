import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { LockSimpleIcon } from 'phosphor-react-native/src/icons/LockSimple';
import { useEffect } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { colors, shadows } from '../theme/theme';

interface OvSwitchProps {
  isEnabled?: boolean;
  disabled?: boolean;
  toggleSwitch?: (isEnabled: boolean) => void;
  /** Label for screen readers. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  /** Style of the symbol on the thumb. */
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * A switch. Drawn by the application, because the system's switches differ in size between releases and the symbol must
 * stay on the thumb.
 */
export function OvSwitch({
  isEnabled = false,
  disabled = false,
  toggleSwitch,
  accessibilityLabel,
  style,
  containerStyle,
}: OvSwitchProps) {
  const position = useSharedValue(isEnabled ? 1 : 0);
  useEffect(() => position.set(withTiming(isEnabled ? 1 : 0, { duration: 150 })), [isEnabled, position]);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: position.get() * DISTANCE }] }));
  return (
    <Pressable
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="switch"
      aria-checked={isEnabled}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={{ bottom: 10, left: 60, right: 60, top: 10 }}
      onPress={() => toggleSwitch?.(!isEnabled)}
      style={[styles.track, isEnabled && !disabled && styles.trackOn, style]}
    >
      <Animated.View style={[styles.thumb, isEnabled && disabled && styles.thumbOnDisabled, slide]}>
        <View style={containerStyle}>
          {disabled && <LockSimpleIcon color={colors.secondary.s500} size={12} weight="fill" />}
          {isEnabled && !disabled && <CheckIcon color={colors.secondary.s900} size={12} weight="bold" />}
        </View>
      </Animated.View>
    </Pressable>
  );
}

const WIDTH = 44;
const THUMB = 20;
const EDGE = 2;
const DISTANCE = WIDTH - THUMB - 2 * EDGE;

const styles = StyleSheet.create({
  track: {
    backgroundColor: colors.secondary.s500,
    borderRadius: WIDTH / 2,
    height: THUMB + 2 * EDGE,
    padding: EDGE,
    width: WIDTH,
  },
  trackOn: { backgroundColor: colors.secondary.s900 },
  thumb: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: THUMB / 2,
    height: THUMB,
    justifyContent: 'center',
    width: THUMB,
    ...shadows.touch,
  },
  thumbOnDisabled: { backgroundColor: colors.secondary.s100 },
});
