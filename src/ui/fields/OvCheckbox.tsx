import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

import { Text } from '../Text';
import { isNormalScreen } from '../theme/sizing';
import { colors, textStyles } from '../theme/theme';

interface OvCheckboxProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  /** Label for screen readers, for a checkbox whose text is elsewhere. */
  accessibilityLabel?: string;
  boxType?: 'circle' | 'square';
  style?: StyleProp<ViewStyle>;
  checkBoxContainerStyle?: StyleProp<ViewStyle>;
  /** Border colour while unchecked. */
  tintColor?: string;
  /** Border colour while checked. */
  onTintColor?: string;
  onFillColor?: string;
  onCheckColor?: string;
  /** Both border colours at once. */
  tintColors?: { true?: string; false?: string };
}

export function OvCheckbox({
  value,
  onValueChange,
  label = '',
  labelStyle,
  accessibilityLabel = label,
  boxType = 'square',
  style,
  checkBoxContainerStyle,
  tintColors,
  tintColor = tintColors?.false ?? colors.secondary.s500,
  onTintColor = tintColors?.true ?? colors.secondary.s900,
  onCheckColor,
  // A check mark with its own colour is drawn on white.
  onFillColor = onCheckColor === undefined ? onTintColor : colors.background.b0,
}: OvCheckboxProps) {
  return (
    <View style={[styles.row, checkBoxContainerStyle]}>
      <TouchableOpacity
        accessibilityLabel={accessibilityLabel}
        accessibilityRole="checkbox"
        aria-checked={value}
        delayPressIn={0}
        hitSlop={12}
        onPress={() => onValueChange(!value)}
        style={[
          styles.box,
          boxType === 'circle' && styles.circle,
          value ? { backgroundColor: onFillColor, borderColor: onTintColor } : { borderColor: tintColor },
          style,
        ]}
      >
        {value && <CheckIcon color={onCheckColor ?? colors.background.b0} size={12} weight="bold" />}
      </TouchableOpacity>
      <Text style={[styles.label, labelStyle]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 4, flexDirection: 'row', flexWrap: 'wrap' },
  box: {
    alignItems: 'center',
    borderRadius: 4,
    borderWidth: 2,
    height: 20,
    justifyContent: 'center',
    width: 20,
  },
  circle: { borderRadius: 10 },
  label: { ...textStyles.lead, flex: 1, marginLeft: isNormalScreen ? 10 : 0 },
});
