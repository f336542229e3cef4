import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MARGIN } from '../../widgets/spacing';

interface ProfileButtonProps {
  icon: ReactNode;
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

/** A link of the drawer. The whole line can be pressed. */
export function ProfileButton({ icon, label, onPress, disabled }: ProfileButtonProps) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={disabled}
      onPress={() => onPress()}
      style={styles.row}
    >
      <View style={styles.icon}>{icon}</View>
      <Text style={styles.label}>{label}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    alignSelf: 'stretch',
    columnGap: 12,
    paddingHorizontal: MARGIN,
    flexDirection: 'row',
    minHeight: 52,
  },
  icon: { alignItems: 'center', width: 40 },
  label: { ...textStyles.subtitle, color: colors.dark_charcoal, flexShrink: 1 },
});
