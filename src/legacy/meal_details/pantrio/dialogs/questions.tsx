/** The dialogs of the meal's screen that have two answers. */

import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';

import { colors } from '@/ui/theme/legacyTheme';
import { Question } from '../../../widgets/Question';

type Props<Handler extends string> = { isVisible: boolean } & Record<Handler, () => void>;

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
      icon={<WarningCircleIcon color={colors.error} size={44} weight="fill" />}
      isVisible={props.isVisible}
      message="An unexpected error has occurred while saving your meal."
      outlined={{ label: 'Cancel', onClick: props.onCancel }}
    />
  );
}
