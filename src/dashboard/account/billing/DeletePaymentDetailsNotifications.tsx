import { Pressable, StyleSheet, View } from 'react-native';

import { ErrorToast } from '@/dashboard/common/ErrorToast';
import { ButtonPair } from '@/ui/buttons/ButtonPair';
import { useChangeUnderFinger } from '@/ui/doubleTaps';
import { OvModal } from '@/ui/overlays/OvModal';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { useNotificationsState } from './useNotificationsState';

export function DeletePaymentDetailsNotifications() {
  const { errorToastMessage, isConfirmationModalVisible, onCancelDelete, onConfirmDelete } =
    useNotificationsState();
  return (
    <>
      {errorToastMessage !== undefined && <Notice message={errorToastMessage} onClose={onCancelDelete} />}
      <OvModal
        hideCloseButton
        isVisible={isConfirmationModalVisible}
        label="Delete Card?"
        onBackdropPress={onCancelDelete}
      >
        <View style={styles.picture}>
          <Illustration name="billing" />
        </View>
        <Text accessibilityRole="header" style={styles.title}>
          Delete Card?
        </Text>
        <Text style={styles.question}>Are you sure you want to remove your payment information?</Text>
        <ButtonPair
          cancelLabel="No"
          confirmLabel="Yes, Delete"
          onCancel={onCancelDelete}
          onConfirm={onConfirmDelete}
          style={styles.buttons}
        />
      </OvModal>
    </>
  );
}

/** A tap anywhere closes it. */
function Notice({ message, onClose }: { message: string; onClose: () => void }) {
  useChangeUnderFinger(message);
  return (
    // Screen readers and the keyboard use the toast's close button instead.
    <Pressable accessible={false} onPress={onClose} style={styles.layer} tabIndex={-1}>
      <ErrorToast containerStyle={styles.toast} errorMessage={message} onClick={onClose} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // Above the page's header too.
  layer: {
    cursor: 'auto',
    inset: 0,
    justifyContent: 'flex-end',
    padding: 16,
    position: 'absolute',
    zIndex: 2,
  },
  toast: { backgroundColor: colors.primary.p700, borderRadius: 10 },
  picture: { marginTop: 12 },
  title: { ...textStyles.title, marginTop: 24 },
  question: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    marginTop: 10,
    maxWidth: 240,
    textAlign: 'center',
  },
  buttons: { alignSelf: 'stretch', marginTop: 24 },
});
