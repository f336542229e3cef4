import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';

import { selectedState } from '@/ui/selectedState';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { legacyColors } from '../../widgets/legacyColors';

interface PrimaryButtonProps {
  active?: boolean;
  label: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** One of several options in a row. The active one is red, the others have an outline. */
export function PrimaryButton({ active = false, label, onPress, style }: PrimaryButtonProps) {
  return (
    <TouchableOpacity
      {...selectedState(active)}
      accessibilityRole="button"
      onPress={() => onPress()}
      style={[styles.box, active && styles.activeBox, style]}
    >
      <Text numberOfLines={1} style={[styles.label, active && styles.activeLabel]}>
        {label}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderColor: legacyColors.lightBorder,
    borderWidth: 1,
    height: 44,
    justifyContent: 'center',
  },
  activeBox: { backgroundColor: colors.brand_base, borderColor: 'transparent' },
  label: { ...textStyles.subtitle, color: colors.dark_charcoal },
  activeLabel: { color: colors.bgUnshaded },
});
