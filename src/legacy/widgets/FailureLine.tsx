import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { useEffect } from 'react';
import { AccessibilityInfo, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { isIos } from '@/ui/theme/sizing';
import { API_TIMEOUT_DEFAULT_MESSAGE, API_TIMEOUT_DEFAULT_MESSAGE_CALENDAR } from '../constants';

interface FailureLineProps {
  /** Set this if the page has pull-to-refresh. The text then says so. Otherwise it says to try again later. */
  canPull?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Without a network, every card of a page shows this line. Screen readers should announce it only once. */
let linesAskingToPull = 0;

function announce(text: string) {
  const asksToPull = text === API_TIMEOUT_DEFAULT_MESSAGE_CALENDAR;
  if (!asksToPull || linesAskingToPull === 0)
    AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  if (!asksToPull) return undefined;
  linesAskingToPull += 1;
  return () => {
    linesAskingToPull -= 1;
  };
}

/** Says that a load or a save has failed. Shown where the data would be, and announced by screen readers. */
export function FailureLine({ canPull, style }: FailureLineProps) {
  const text = canPull ? API_TIMEOUT_DEFAULT_MESSAGE_CALENDAR : API_TIMEOUT_DEFAULT_MESSAGE;
  // iOS has no live regions.
  useEffect(() => (isIos() ? announce(text) : undefined), [text]);
  return (
    <View accessibilityRole="alert" accessible aria-live="polite" style={[styles.line, style]}>
      {/* Without this view, a browser makes the icon smaller when the text wraps. */}
      <View>
        <WarningCircleIcon color={colors.brand_base_dark} size={18} />
      </View>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { columnGap: 6, flexDirection: 'row', justifyContent: 'center' },
  text: { color: colors.brand_base_dark, flexShrink: 1, lineHeight: 18 },
});
