import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** The distance that counts as a swipe. */
const SWIPE = 50;

interface SwipeableContainerProps {
  onSwipeLeft: () => void;
  onSwipeRight: () => void;
  /** Moves the content back to its place. */
  handleSwipeEnd: (
    hasSwiped: boolean,
    opacity: SharedValue<number>,
    translation: SharedValue<number>,
  ) => void;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A container whose content follows the finger sideways. */
export function SwipeableContainer({
  onSwipeLeft,
  onSwipeRight,
  handleSwipeEnd,
  style,
  contentStyle,
  children,
}: SwipeableContainerProps) {
  const opacity = useSharedValue(1);
  const translation = useSharedValue(0);
  const content = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateX: translation.get() }],
  }));
  const end = (distance: number) => {
    const hasSwiped = Math.abs(distance) >= SWIPE;
    if (hasSwiped) (distance > 0 ? onSwipeRight : onSwipeLeft)();
    handleSwipeEnd(hasSwiped, opacity, translation);
  };
  const pan = Gesture.Pan()
    .onUpdate(({ translationX }) => {
      translation.set(translationX);
    })
    .onEnd(({ translationX }) => {
      scheduleOnRN(end, translationX);
    });
  return (
    <GestureDetector gesture={pan}>
      <View style={style}>
        <Animated.View style={[styles.content, contentStyle, content]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
