import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { hideSavedPaymentMethodNotification, selectMyAccountState } from '../state/account/myAccountSlice';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import { TimedNotice } from '../widgets/TimedNotice';
import { useGoBack } from './parts/useGoBack';

const NOTICE_MS = 5000;
/** Lets the notice begin to close before the screen does. */
const RETURN_DELAY_MS = 100;

const CARD_SAVED = 'Your card has been saved.';
const CARD_REFUSED =
  'An error occurred while saving your card information. Please verify the details and try again.';
const PROFILE_SAVED = 'Your account information has been saved.';

/** If the user came from a meal to add a card, they return there once it is saved. */
export function PaymentMethodSavedNotification({ isForMeal }: { isForMeal: boolean }) {
  const dispatch = useLegacyDispatch();
  const goBack = useGoBack();
  const { success, visible } = useLegacySelector(
    (state) => selectMyAccountState(state).paymentMethodSavedNotification,
  );
  const returnsToMeal = isForMeal && success;
  const message = success ? CARD_SAVED : CARD_REFUSED;
  const hideModal = () => {
    dispatch(hideSavedPaymentMethodNotification());
    if (returnsToMeal) setTimeout(goBack, RETURN_DELAY_MS);
  };
  return (
    <TimedNotice
      announcement={message}
      durationMs={NOTICE_MS}
      isVisible={visible}
      onClose={hideModal}
      style={[styles.box, success ? styles.success : styles.error]}
    >
      {returnsToMeal ? (
        <MealRedirectMessage />
      ) : (
        <Text style={styles.text} testID={success ? undefined : 'id-card-error'}>
          {message}
        </Text>
      )}
    </TimedNotice>
  );
}

function MealRedirectMessage() {
  const [count, setCount] = useState(3);
  useEffect(() => {
    const timer = setInterval(() => setCount((left) => Math.max(0, left - 1)), 1000);
    return () => clearInterval(timer);
  }, []);
  return (
    <Text style={styles.text}>
      You will be redirected in{' '}
      <Text style={textStyles.bold}>{`${count} ${count === 1 ? 'second' : 'seconds'}`}</Text> Back to meal
    </Text>
  );
}

export function UserInformationSaved({
  hideModal,
  isVisible,
}: {
  hideModal: () => void;
  isVisible: boolean;
}) {
  return (
    <TimedNotice
      announcement={PROFILE_SAVED}
      durationMs={NOTICE_MS}
      isVisible={isVisible}
      onClose={hideModal}
      style={[styles.box, styles.success]}
    >
      <Text style={styles.text}>{PROFILE_SAVED}</Text>
    </TimedNotice>
  );
}

const styles = StyleSheet.create({
  box: { borderLeftWidth: 5, marginHorizontal: 20 },
  success: { backgroundColor: colors.preference_might_like, borderLeftColor: colors.success },
  error: {
    backgroundColor: colors.preference_might_not_like,
    borderLeftColor: colors.preference_will_not_like,
  },
  text: { ...textStyles.strong, flex: 1, lineHeight: 18 },
});
