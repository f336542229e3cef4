/*
 * Chooses between a read-only line for the stored card, a failure line and the form. A stored card
 * comes first, even if a later load has failed, and the form is what remains when there is no card
 * or the user is editing.
 */
import { CreditCardIcon } from 'phosphor-react-native/src/icons/CreditCard';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PaymentMethod } from '@/dashboard/state/records';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { selectMyAccountState } from '../../state/account/myAccountSlice';
import { useLegacySelector } from '../../state/store';
import { PillButton } from '../../widgets/buttons/PillButton';
import { FailureLine } from '../../widgets/FailureLine';
import { SectionHeader } from '../../widgets/headers';
import { formStyles } from '../parts/formStyles';
import { PaymentDetailsForm } from './PaymentDetailsForm';

export function PaymentDetailsCard() {
  const paymentMethod = useLegacySelector((state) => selectMyAccountState(state).paymentMethod);
  const hasLoadFailed = useLegacySelector((state) => selectMyAccountState(state).hasCardLoadFailed);
  // Kept here and not in the store. While it is true, the form stays mounted through a failed
  // load, so typed text isn't lost.
  const [isEditing, setIsEditing] = useState(false);
  return (
    <>
      <SectionHeader>Update Billing Information</SectionHeader>
      <Card style={formStyles.card}>
        {paymentMethod && !isEditing ? (
          <PaymentMethodRead onEdit={() => setIsEditing(true)} paymentMethod={paymentMethod} />
        ) : hasLoadFailed && !isEditing ? (
          // Don't show an empty form, because that would mean that no card is stored.
          <FailureLine canPull />
        ) : (
          <PaymentDetailsForm
            onStopEditing={() => setIsEditing(false)}
            showCancelAndDelete={paymentMethod !== null}
          />
        )}
      </Card>
    </>
  );
}

/**
 * The row is a single accessible element, so a screen reader reads brand, number and expiry
 * together.
 */
function PaymentMethodRead({ onEdit, paymentMethod }: { onEdit: () => void; paymentMethod: PaymentMethod }) {
  // Month and year are strings: month "4" is padded to "04" and year "2060" is cut to "60", which
  // gives "Exp: 04/60".
  const { brand, expMonth, expYear, obscuredNumber } = paymentMethod;
  return (
    <>
      <View accessible style={styles.line}>
        <CreditCardIcon color={colors.dark_charcoal} size={24} />
        <Text style={styles.card}>{`${brand} ${obscuredNumber}`}</Text>
        <Text style={styles.expiry}>{`Exp: ${expMonth.padStart(2, '0')}/${expYear.slice(-2)}`}</Text>
      </View>
      <PillButton label="Edit" onPress={onEdit} />
    </>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', columnGap: 10, flexDirection: 'row', marginBottom: 16 },
  card: { ...textStyles.heading, flex: 1 },
  expiry: { color: colors.medium_slate },
});
