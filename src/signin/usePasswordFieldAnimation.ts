import { useEffect, useState } from 'react';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

const AWAY = -20;
const COMING_MS = 500;
const LEAVING_MS = 300;

/** Slides the password field out from under the address, and back before it is removed. */
export function usePasswordFieldAnimation(showPasswordField: boolean) {
  const [isVisible, setIsVisible] = useState(showPasswordField);
  const offset = useSharedValue(AWAY);
  if (showPasswordField && !isVisible) setIsVisible(true);

  useEffect(() => {
    offset.set(
      showPasswordField
        ? withTiming(0, { duration: COMING_MS, easing: Easing.out(Easing.cubic) })
        : withTiming(AWAY, { duration: LEAVING_MS, easing: Easing.in(Easing.cubic) }),
    );
    if (showPasswordField) return undefined;
    const leaving = setTimeout(() => setIsVisible(false), LEAVING_MS);
    return () => clearTimeout(leaving);
  }, [offset, showPasswordField]);

  const style = useAnimatedStyle(() => ({
    opacity: 1 - offset.get() / AWAY,
    transform: [{ translateY: offset.get() }],
  }));
  return { isVisible, style };
}
