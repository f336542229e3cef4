import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { colors } from '@/ui/theme/theme';

interface FooterProps {
  nextHandler: () => void;
  backHandler: () => void;
  isNextDisabled?: boolean;
  isBackDisabled?: boolean;
  buttonText?: string;
  /** Shows an arrow after the text. "Back" is narrower then. */
  showIcon?: boolean;
}

/** "Back" and the forward button of a step. */
export function Footer({
  nextHandler,
  backHandler,
  isNextDisabled = false,
  isBackDisabled = false,
  buttonText = 'Next',
  showIcon = false,
}: FooterProps) {
  return (
    <View style={styles.row}>
      <OvButton
        disabled={isBackDisabled}
        height={48}
        label="Back"
        onClick={() => backHandler()}
        style={[styles.back, isBackDisabled && styles.disabled]}
        variant={BUTTON_TYPES.outline}
      />
      <OvButton
        childrenContainerStyle={showIcon && styles.icon}
        disabled={isNextDisabled}
        height={48}
        label={buttonText}
        onClick={() => nextHandler()}
        style={[styles.next, showIcon && styles.wide, isNextDisabled && styles.disabled]}
        variant={BUTTON_TYPES.primary}
      >
        {showIcon && <ArrowRightIcon color={colors.secondary.s0} size={16} weight="bold" />}
      </OvButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { columnGap: 12, flexDirection: 'row' },
  back: { backgroundColor: colors.secondary.s200, borderWidth: 0, flex: 1 },
  next: { flex: 1, flexDirection: 'row' },
  wide: { flex: 2.8 },
  icon: { marginLeft: 12 },
  disabled: { opacity: 0.5 },
});
