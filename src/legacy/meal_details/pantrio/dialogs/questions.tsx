/** The dialogs of the meal's screen that have two answers. */

import { WarningCircle } from 'phosphor-react-native/src/icons/WarningCircle';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

type Props<Handler extends string> = { isVisible: boolean } & Record<Handler, () => void>;

export function LeaveConfirmationModal(props: { isVisible: boolean; onAnswer: (isYes: boolean) => void }) {
  const stay = () => props.onAnswer(false);
  return (
    <Question
      filled={{ label: 'No', onClick: stay }}
      isVisible={props.isVisible}
      message={'Do you want to abandon\nyour unsubmitted changes?'}
      onBackButton={stay}
      outlined={{ label: 'Yes', onClick: () => props.onAnswer(true) }}
    />
  );
}

export function NoPaymentMethodModal(props: Props<'onDismiss' | 'onEnterInformation'>) {
  return (
    <Question
      filled={{ label: 'Enter Information', onClick: props.onEnterInformation }}
      heading="Payment Information Needed"
      isVisible={props.isVisible}
      message="Before you can proceed, please enter your payment information. Would you like to do this now?"
      onDismiss={props.onDismiss}
      outlined={{ label: 'Go Back', onClick: props.onDismiss }}
    />
  );
}

export function LockedOrderModal(props: Props<'onDismiss' | 'onGoToCalendar' | 'onRefresh'>) {
  return (
    <Question
      filled={{ label: 'Go to Calendar', onClick: props.onGoToCalendar }}
      heading="Order has Locked"
      isVisible={props.isVisible}
      message="Sorry, the ordering deadline for this meal has passed. No further changes can be made"
      onDismiss={props.onDismiss}
      outlined={{ label: 'Refresh Page', onClick: props.onRefresh }}
    />
  );
}

export function OrderErrorModal(props: Props<'onCancel' | 'onRetry'>) {
  return (
    <Question
      filled={{ label: 'Retry', onClick: props.onRetry }}
      icon={<WarningCircle color={colors.error} size={44} weight="fill" />}
      isVisible={props.isVisible}
      message="An unexpected error has occurred while saving your meal."
      outlined={{ label: 'Cancel', onClick: props.onCancel }}
    />
  );
}

interface Answer {
  label: string;
  onClick: () => void;
}

interface QuestionProps {
  isVisible: boolean;
  icon?: ReactNode;
  heading?: string;
  message: string;
  outlined: Answer;
  filled: Answer;
  /** A tap beside the dialog, or the back button. */
  onDismiss?: () => void;
  onBackButton?: () => void;
}

function Question({ filled, heading, icon, isVisible, message, outlined, ...ways }: QuestionProps) {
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

const styles = StyleSheet.create({
  texts: { alignItems: 'center', paddingBottom: 24, paddingTop: 12, rowGap: 10 },
  heading: { ...textStyles.subtitle, lineHeight: 23, textAlign: 'center' },
  message: { ...textStyles.paragraph, color: colors.medium_slate, textAlign: 'center' },
  // Wider than the text, so that two long answers fit side by side on a narrow phone.
  buttons: { alignSelf: 'stretch', flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginHorizontal: -12 },
  button: { flexGrow: 1, minWidth: 88, paddingHorizontal: 8 },
  filled: { backgroundColor: colors.brand_base },
});
