/*
 * Asks for confirmation before the stored card is deleted, and shows an error if that isn't
 * possible. A flag in the legacy store opens this, and getDeleteNotificationData derives from the
 * flag, the card and the last error whether the question or a message is due. "YES" starts the
 * deletion, and the other ways out reset the flag.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { getDeleteNotificationData } from '@/dashboard/state/billing/cardRules';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { deletePaymentMethod } from '../../state/account/cardOperations';
import { deletePaymentMethodShowValidations, selectMyAccountState } from '../../state/account/myAccountSlice';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { PillButton } from '../../widgets/buttons/PillButton';
import { formStyles } from '../parts/formStyles';
import { MessageDialog } from '../parts/MessageDialog';

const QUESTION = 'Are you sure you want to remove your payment information?';

/**
 * Cancelling, closing the error and unmounting all go through this one action, so the flag can't
 * outlive the dialog.
 */
const hideChecks = () => deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: false });

function useNotificationsState() {
  const dispatch = useLegacyDispatch();
  const card = useLegacySelector((state) => selectMyAccountState(state).paymentMethod);
  const { error, shouldDeleteValidationsVisible } = useLegacySelector(
    (state) => selectMyAccountState(state).deletePaymentMethod,
  );
  // Otherwise the question would still be open at the next visit.
  useEffect(() => () => void dispatch(hideChecks()), [dispatch]);
  return {
    ...getDeleteNotificationData(card, shouldDeleteValidationsVisible, error, 'Pantrio'),
    // Also closes the error message, which is why the next tap on "Delete" begins with the
    // question again.
    onCancelDelete: () => dispatch(hideChecks()),
    onConfirmDelete: () => void dispatch(deletePaymentMethod()),
  };
}

/** Shown after a tap on "Delete": the question, or the reason why the card can't be deleted. */
export function DeletePaymentDetailsNotifications() {
  // A missing message becomes an empty string, and an empty string keeps the error dialog closed.
  const {
    errorToastMessage = '',
    isConfirmationModalVisible,
    onCancelDelete,
    onConfirmDelete,
  } = useNotificationsState();
  // The flag stays set while another screen is in front, so without the focus the question would
  // still be open there.
  const isFocused = useIsFocused();
  return (
    <>
      <OvModal
        alignItems="stretch"
        animationType="fade"
        closeOnOutsideClick={onCancelDelete}
        isVisible={isConfirmationModalVisible && isFocused}
        label={QUESTION}
        onBackdropPress={onCancelDelete}
        onClose={onCancelDelete}
        width={320}
      >
        <Text style={styles.question}>{QUESTION}</Text>
        <View style={formStyles.buttonRow}>
          <PillButton isOutlined label="NO" onPress={onCancelDelete} style={formStyles.rowButton} />
          <PillButton label="YES" onPress={onConfirmDelete} style={formStyles.rowButton} />
        </View>
      </OvModal>
      <MessageDialog
        isError
        isVisible={errorToastMessage !== ''}
        message={errorToastMessage}
        onClose={onCancelDelete}
      />
    </>
  );
}

const styles = StyleSheet.create({
  question: { ...textStyles.subtitle, lineHeight: 23, marginBottom: 24, marginTop: 8, textAlign: 'center' },
});
