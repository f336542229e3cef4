import { StyleSheet, View } from 'react-native';

import type { PaymentMethod } from '@/dashboard/state/records';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { SubmitButton } from '../AccountForm';

interface PaymentMethodReadProps {
  paymentMethod: PaymentMethod;
  handleStartEditing: () => void;
}

export function PaymentMethodRead({ handleStartEditing, paymentMethod }: PaymentMethodReadProps) {
  const { brand, expMonth, expYear, obscuredNumber } = paymentMethod;
  return (
    <>
      <View accessible style={styles.line}>
        <Text style={styles.card}>{`${brand} ending in ${obscuredNumber.slice(-4)}`}</Text>
        <Text style={styles.expiry}>{`Exp: ${expMonth}/${expYear.slice(-2)}`}</Text>
      </View>
      <SubmitButton label="Edit" onClick={handleStartEditing} />
    </>
  );
}

const styles = StyleSheet.create({
  line: {
    alignItems: 'center',
    borderColor: colors.secondary.s200,
    borderRadius: 20,
    borderWidth: 1,
    columnGap: 12,
    flexDirection: 'row',
    marginTop: 16,
    minHeight: 40,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  card: { ...textStyles.strong, flex: 1 },
  expiry: { color: colors.secondary.s700 },
});
