import { type ReactNode, useId } from 'react';
import {
  type ColorValue,
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { BUTTON_TYPES, OvButton } from '../buttons/OvButton';
import { keepTogether } from '../keepTogether';
import { ShrinkingText } from '../ShrinkingText';
import { Text, TextInput, type TextInputProps } from '../Text';
import { colors, disabledColors, textStyles } from '../theme/theme';
import { fieldStyles } from './fieldStyles';
import { useOvInput } from './useOvInput';

type PassedToField = Pick<
  TextInputProps,
  | 'accessibilityLabel'
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoCorrect'
  | 'enterKeyHint'
  | 'keyboardType'
  | 'onFocus'
  | 'onSubmitEditing'
  | 'placeholder'
  | 'ref'
  | 'secureTextEntry'
  | 'testID'
  | 'value'
>;

interface OvInputProps extends PassedToField {
  onChangeText: (text: string) => void;
  onBlur?: TextInputProps['onBlur'];
  validate?: () => void;
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  placeholderColor?: ColorValue;
  color?: ColorValue;
  valid?: boolean;
  errorMessage?: string;
  errorMessageStyle?: StyleProp<TextStyle>;
  multiline?: boolean;
  multilineInputContainerStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  width?: DimensionValue;
  /** Style of the box. Styles for validity, several lines and the icon override it. */
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  rightIcon?: ReactNode;
  rightIconLabel?: string;
  onRightIconClick?: () => void;
  rightIconDisabled?: boolean;
}

const PLACE = /^(alignSelf|flex|margin|width$)/;

/** Margins and position apply to the whole control, so that label, icon and error move with it. */
function separatePlace(style: StyleProp<TextStyle>): [ViewStyle, TextStyle] {
  const entries = Object.entries(StyleSheet.flatten(style) ?? {});
  return [
    Object.fromEntries(entries.filter(([key]) => PLACE.test(key))),
    Object.fromEntries(entries.filter(([key]) => !PLACE.test(key))),
  ];
}

export function OvInput({
  onChangeText,
  onBlur,
  validate,
  label = '',
  labelStyle,
  placeholder = '',
  placeholderColor = colors.secondary.s500,
  color = colors.secondary.s900,
  valid = true,
  errorMessage = '',
  errorMessageStyle,
  multiline = false,
  multilineInputContainerStyle,
  disabled = false,
  width = 300,
  style,
  containerStyle,
  rightIcon,
  rightIconLabel,
  onRightIconClick,
  rightIconDisabled = false,
  accessibilityLabel = label || placeholder,
  autoCapitalize = 'none',
  autoComplete = 'off',
  autoCorrect = false,
  ...field
}: OvInputProps) {
  const { handleOnBlur, handleOnChange } = useOvInput({ validate, onBlur, onChangeText });
  const errorId = useId();
  const hasLabel = label !== '';
  const hasError = !valid && errorMessage !== '';
  const [place, box] = separatePlace(style);
  // For browsers; phones read the accessibility hint.
  const ariaProps = { 'aria-describedby': hasError ? errorId : undefined, 'aria-invalid': !valid };
  return (
    <View style={[styles.control, { width }, place, containerStyle]}>
      <View style={hasLabel && styles.belowTop}>
        <TextInput
          {...field}
          {...ariaProps}
          accessibilityHint={hasError ? errorMessage : undefined}
          accessibilityLabel={accessibilityLabel}
          autoCapitalize={autoCapitalize}
          autoComplete={autoComplete}
          autoCorrect={autoCorrect}
          multiline={multiline}
          onBlur={handleOnBlur}
          onChangeText={handleOnChange}
          placeholder={placeholder}
          placeholderTextColor={placeholderColor}
          editable={!disabled}
          selectionColor={colors.primary.p900}
          style={[
            fieldStyles.box,
            textStyles.lead,
            hasLabel && fieldStyles.boxWithLabel,
            { color },
            box,
            valid ? styles.valid : styles.invalid,
            multiline && styles.multiline,
            multiline && hasLabel && styles.multilineWithLabel,
            multiline && multilineInputContainerStyle,
            disabled && styles.disabledText,
            rightIcon != null && styles.besideIcon,
          ]}
        />
        {hasLabel && (
          <ShrinkingText
            aria-hidden
            style={[
              fieldStyles.label,
              labelStyle,
              disabled && styles.disabledText,
              rightIcon != null && styles.labelBesideIcon,
            ]}
          >
            {label}
          </ShrinkingText>
        )}
        {rightIcon != null && (
          <View style={[styles.iconPlace, !onRightIconClick && styles.untouchable]}>
            {onRightIconClick ? (
              <OvButton
                accessibilityLabel={rightIconLabel}
                borderRadius={20}
                disabled={rightIconDisabled}
                hitSlop={10}
                onClick={onRightIconClick}
                style={styles.iconButton}
                variant={BUTTON_TYPES.icon}
              >
                {rightIcon}
              </OvButton>
            ) : (
              rightIcon
            )}
          </View>
        )}
      </View>
      {hasError && (
        <Text
          accessibilityRole="alert"
          aria-live="polite"
          id={errorId}
          style={[styles.error, errorMessageStyle]}
        >
          {keepTogether(errorMessage)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  control: { maxWidth: '100%' },
  belowTop: { marginTop: 16 },
  valid: { borderColor: colors.secondary.s200 },
  invalid: { borderColor: colors.primary.p700 },
  multiline: { minHeight: 256, paddingVertical: 12, textAlignVertical: 'top' },
  multilineWithLabel: { paddingTop: 32 },
  disabledText: { color: disabledColors.pale },
  besideIcon: { paddingRight: 52 },
  labelBesideIcon: { right: 52 },
  iconPlace: {
    bottom: 0,
    justifyContent: 'center',
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 10,
    top: 0,
  },
  iconButton: { borderWidth: 0 },
  untouchable: { pointerEvents: 'none' },
  error: { color: colors.primary.p700, marginTop: 6 },
});
