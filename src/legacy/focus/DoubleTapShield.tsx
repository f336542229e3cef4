import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DOUBLE_TAP_MS } from '@/ui/useOnePress';

/**
 * Covers a screen for a moment whenever it gains the focus: its buttons lie where the second half of the double tap
 * that led to it lands. To be drawn last.
 */
export const DoubleTapShield = () => (useIsFocused() ? <Shield /> : null);

function Shield() {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return isUp ? <View collapsable={false} style={StyleSheet.absoluteFill} /> : null;
}
