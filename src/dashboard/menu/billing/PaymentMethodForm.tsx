import { StyleSheet, View } from 'react-native';

import { config } from '@/core/config';
import { ZIP_FORMAT_MESSAGE } from '@/dashboard/state/billing/cardRules';
import { CardField } from '@/platform/cardPayment';
import { OvInput } from '@/ui/fields/OvInput';
import { Text } from '@/ui/Text';
import { nativeFontFamily } from '@/ui/theme/fonts';
import { isIos } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import type { PaymentMethodFormState } from './usePaymentMethodFormState';

export function PaymentMethodForm({
  changeCard,
  isCardWrong,
  isNameMissing,
  isZipWrong,
  name = '',
  setName,
  setZipCode,
  zipCode,
}: PaymentMethodFormState) {
  return (
    <View style={styles.form}>
      <OvInput
        autoCapitalize="words"
        autoComplete="cc-name"
        errorMessage="Name is required"
        label="Name on Card"
        onChangeText={setName}
        placeholder="Name"
        valid={!isNameMissing}
        value={name}
        width="100%"
      />
      <View>
        <View style={[styles.card, isCardWrong && styles.wrongCard]}>
          <Text aria-hidden style={styles.label}>
            Card Number
          </Text>
          <CardField
            look={CARD_LOOK}
            onChange={changeCard}
            publishableKey={config.STRIPE_KEY}
            style={styles.cardField}
            unavailable={
              <Text style={styles.unavailable}>Cards can't be added in this version of the app.</Text>
            }
          />
        </View>
        {isCardWrong && (
          <Text accessibilityRole="alert" aria-live="polite" style={styles.error}>
            Incorrect card Details
          </Text>
        )}
      </View>
      <OvInput
        autoComplete="postal-code"
        errorMessage={ZIP_FORMAT_MESSAGE}
        // The number pad of iOS has no hyphen.
        keyboardType={isIos() ? 'numbers-and-punctuation' : 'numeric'}
        label="Zip"
        onChangeText={setZipCode}
        placeholder="ZipCode"
        valid={!isZipWrong}
        value={zipCode}
        width="100%"
      />
    </View>
  );
}

const CARD_LOOK = {
  color: colors.secondary.s900,
  errorColor: colors.primary.p700,
  fontFamily: nativeFontFamily,
  fontSize: fontSizes.default,
  placeholderColor: colors.secondary.s500,
};

// Makes the payment library's field look like the others.
const styles = StyleSheet.create({
  form: { alignSelf: 'stretch' },
  card: {
    borderColor: colors.secondary.s200,
    borderRadius: 8,
    borderWidth: 1,
    height: 60,
    marginTop: 16,
    paddingHorizontal: 15,
    paddingTop: 24,
  },
  wrongCard: { borderColor: colors.primary.p700 },
  cardField: { height: 32 },
  unavailable: { color: colors.secondary.s700, lineHeight: 16 },
  label: { ...textStyles.label, color: colors.secondary.s600, left: 15, position: 'absolute', top: 7 },
  error: { color: colors.primary.p700, marginTop: 6 },
});
