import { HourglassMediumIcon } from 'phosphor-react-native/src/icons/HourglassMedium';
import { useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { triggerVibration } from '@/ui/haptics';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { NoticeDrawer } from '../NoticeDrawer';

/** Marks a dish that can still be ordered after the deadline. A tap explains it. */
export function ExtendedAvailabilityIconAndModal({ style }: { style?: StyleProp<ViewStyle> }) {
  const [isExplained, setIsExplained] = useState(false);
  const explain = (isVisible: boolean) => {
    triggerVibration();
    setIsExplained(isVisible);
  };
  return (
    <>
      <OvButton
        accessibilityLabel="Extended availability"
        hitSlop={20}
        onClick={() => explain(true)}
        style={[styles.mark, style]}
      >
        <HourglassMediumIcon color={colors.secondary.s900} size={16} weight="fill" />
      </OvButton>
      <NoticeDrawer
        hasCloseButtonAbove
        height={220}
        isVisible={isExplained}
        onClose={() => explain(false)}
        title="Extended Availability Item"
      >
        This item will be available after the regular ordering deadline, but keep in mind it&apos;s in limited
        supply.{'\n'}
        <Text style={styles.strong}>Grab it while you can!</Text>
      </NoticeDrawer>
    </>
  );
}

const styles = StyleSheet.create({
  mark: {
    backgroundColor: colors.secondary.s0,
    borderRadius: 13,
    height: 26,
    width: 26,
    ...shadows.touch,
  },
  strong: { ...textStyles.strong, color: colors.secondary.s900 },
});
