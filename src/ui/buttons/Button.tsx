import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';

import { Text } from '../Text';
import { colors } from '../theme/theme';
import { growTouchArea, LINE_HEIGHT } from '../touchArea';

interface ButtonProps {
  buttonText: string;
  /** Used instead of `onClick` when both are given. */
  handleSave?: (event: GestureResponderEvent) => void;
  onClick?: (event: GestureResponderEvent) => void;
  isSaveDisabled?: boolean;
  showRightArrow?: boolean;
  buttonContainerStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** The older text button. The two styles passed to it define its whole appearance. */
export function Button({
  buttonText,
  handleSave,
  onClick,
  isSaveDisabled = false,
  showRightArrow = false,
  buttonContainerStyle,
  buttonTextStyle,
  testID,
}: ButtonProps) {
  const { width, height = LINE_HEIGHT } = StyleSheet.flatten(buttonContainerStyle) ?? {};
  return (
    <TouchableOpacity
      accessibilityLabel={buttonText}
      aria-disabled={isSaveDisabled}
      delayPressIn={0}
      disabled={isSaveDisabled}
      hitSlop={growTouchArea(width, height)}
      onPress={handleSave ?? onClick}
      accessibilityRole="button"
      style={[buttonContainerStyle, isSaveDisabled ? styles.disabled : styles.enabled]}
      testID={testID}
    >
      <Text style={buttonTextStyle}>{buttonText}</Text>
      {showRightArrow && (
        <ArrowRightIcon
          color={String(StyleSheet.flatten(buttonTextStyle)?.color ?? colors.secondary.s900)}
          size={16}
        />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({ disabled: { opacity: 0.3 }, enabled: { opacity: 1 } });
