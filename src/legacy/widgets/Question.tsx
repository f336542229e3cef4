/*
 * Shows a modal dialog with an optional icon and heading, a message and two buttons side by side.
 * It keeps no state: the caller controls `isVisible` and must clear it in the answers' handlers,
 * because a press does nothing here except call `onClick`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

/**
 * Spread into an `OvButton`, so the names of these fields must match that button's props.
 */
interface Answer {
  label: string;
  onClick: () => void;
}

interface QuestionProps {
  isVisible: boolean;
  icon?: ReactNode;
  heading?: string;
  /**
   * Without a heading, the message takes over the heading's style and becomes the dialog's label.
   */
  message: string;
  outlined: Answer;
  filled: Answer;
  /** Called by a tap outside of the dialog and by the back button. */
  onDismiss?: () => void;
  /**
   * Goes to the modal's `onBackdropPress` in place of `onDismiss`, which is the fallback there.
   * `closeOnOutsideClick` gets `onDismiss` in either case.
   */
  onBackButton?: () => void;
}

/** A dialog with two answers. */
export function Question({ filled, heading, icon, isVisible, message, outlined, ...ways }: QuestionProps) {
  return (
    <OvModal
      animationType="fade"
      closeOnOutsideClick={ways.onDismiss}
      hideCloseButton
      isVisible={isVisible}
      label={heading ?? message}
      onBackdropPress={ways.onBackButton ?? ways.onDismiss}
      width={320}
    >
      <View style={styles.texts}>
        {icon}
        {heading && (
          <Text accessibilityRole="header" style={styles.heading}>
            {heading}
          </Text>
        )}
        <Text style={heading ? styles.message : styles.heading}>{message}</Text>
      </View>
      <View style={styles.buttons}>
        <OvButton
          {...outlined}
          borderColor={colors.brand_base}
          height={44}
          style={styles.button}
          variant="outline"
        />
        <OvButton {...filled} height={44} style={[styles.button, styles.filled]} variant="primary" />
      </View>
    </OvModal>
  );
}

/**
 * The negative margin of `buttons` widens their row by 12 on each side. If the labels still don't
 * fit, the row wraps, and `flexGrow` lets each button fill its line.
 */
const styles = StyleSheet.create({
  texts: { alignItems: 'center', paddingBottom: 24, paddingTop: 12, rowGap: 10 },
  heading: { ...textStyles.subtitle, lineHeight: 23, textAlign: 'center' },
  message: { ...textStyles.paragraph, color: colors.medium_slate, textAlign: 'center' },
  // Wider than the text, so that two long answers fit side by side on a narrow phone.
  buttons: { alignSelf: 'stretch', flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginHorizontal: -12 },
  button: { flexGrow: 1, minWidth: 88, paddingHorizontal: 8 },
  filled: { backgroundColor: colors.brand_base },
});
