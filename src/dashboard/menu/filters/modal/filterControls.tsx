import { ArrowCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowCounterClockwise';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OutlinedTabSelector } from '@/ui/surfaces/OutlinedTabSelector';
import { Text } from '@/ui/Text';
import { colors, disabledColors, fontSizes, textStyles } from '@/ui/theme/theme';

const PILL_HEIGHT = 34;

export function FilterContainer({ children, label }: { children: ReactNode; label: string }) {
  return (
    <View style={styles.container}>
      <Text accessibilityRole="header" style={textStyles.heading}>
        {label}
      </Text>
      {children}
    </View>
  );
}

/** Pills in as many lines as they need. */
export function FilterPills({ children, label }: { children: ReactNode; label?: string }) {
  return (
    <>
      {label !== undefined && (
        <Text accessibilityRole="header" style={styles.subheading}>
          {label}
        </Text>
      )}
      <View style={styles.pills}>{children}</View>
    </>
  );
}

interface FilterPillProps {
  isMatchesTasteProfileOverwritten?: boolean;
  isSelected: boolean;
  label: string;
  onClick: () => void;
}

export function FilterPill({
  isMatchesTasteProfileOverwritten: isOverwritten = false,
  isSelected,
  label,
  onClick,
}: FilterPillProps) {
  // Other filters may have overwritten the taste profile. Screen readers must not call it selected then, because the
  // next tap applies it again.
  const isOn = isSelected && !isOverwritten;
  return (
    <OutlinedTabSelector
      height={PILL_HEIGHT}
      inactiveColor={colors.secondary.s300}
      isSelected={isOn}
      onClick={onClick}
      style={[styles.pill, isOverwritten && styles.grey]}
      text={label}
      textStyle={[styles.label, isOn && styles.selectedLabel]}
    />
  );
}

export function ResetFilter({ disabled, onReset }: { disabled: boolean; onReset: () => void }) {
  return (
    <OvButton
      disabled={disabled}
      height={PILL_HEIGHT}
      label="Reset"
      labelStyle={textStyles.body}
      onClick={onReset}
      style={[styles.reset, disabled && styles.withoutOutline]}
      variant={BUTTON_TYPES.outline}
    >
      <ArrowCounterClockwiseIcon
        color={disabled ? disabledColors.label : colors.secondary.s900}
        size={14}
        weight="bold"
      />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  container: {
    borderColor: colors.secondary.s200,
    borderRadius: 16,
    borderWidth: 1,
    padding: 16,
    rowGap: 12,
  },
  subheading: { ...textStyles.label, color: colors.secondary.s700, marginTop: 8 },
  pills: { columnGap: 8, flexDirection: 'row', flexWrap: 'wrap', rowGap: 10 },
  pill: { borderRadius: PILL_HEIGHT / 2, paddingHorizontal: 14 },
  grey: { backgroundColor: colors.secondary.s100, borderColor: colors.transparent },
  withoutOutline: { borderColor: colors.transparent },
  label: { color: colors.secondary.s700, fontSize: fontSizes.small },
  selectedLabel: { ...textStyles.bold, color: colors.secondary.s900 },
  reset: { alignSelf: 'flex-end', columnGap: 6, flexDirection: 'row-reverse', paddingHorizontal: 14 },
});
