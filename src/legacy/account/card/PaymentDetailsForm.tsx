/*
 * Lays out the card form: name, the payment library's card field, zip and the buttons. State and
 * rules come from useFormState, and this code only connects them to the inputs. Name and zip pass
 * their text through the hook, while the card field reports only its changes, so the card number
 * is never held here. One overlay covers both saving and deleting, and its label tells which of
 * them is running.
 */
import { StyleSheet, View } from 'react-native';

import { config } from '@/core/config';
import { CardField } from '@/platform/cardPayment';
import { Input } from '@/ui/fields/Input';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { Text } from '@/ui/Text';
import { nativeFontFamily } from '@/ui/theme/fonts';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { isIos } from '@/ui/theme/sizing';
import { colors as kitColors } from '@/ui/theme/theme';
import { PillButton } from '../../widgets/buttons/PillButton';
import { formStyles } from '../parts/formStyles';
import { useFormState } from './useFormState';

interface PaymentDetailsFormProps {
  /**
   * Called after a cancel or a successful save, but not after a failed one, so that the input can
   * be corrected.
   */
  onStopEditing: () => void;
  /**
   * True if a card is stored. Without one there is no card view to return to and nothing to
   * delete.
   */
  showCancelAndDelete: boolean;
}

export function PaymentDetailsForm({ onStopEditing, showCancelAndDelete }: PaymentDetailsFormProps) {
  const form = useFormState({ onStopEditing });
  return (
    <>
      <Input
        {...form.formValidation.nameOnCard}
        autoCapitalize="words"
        autoComplete="cc-name"
        label="Name on Card"
        onChange={form.handleNameOnCardChange}
        testID="id-name-on-card"
        validate={form.handleNameOnCardValidate}
        value={form.nameOnCard}
      />
      <View style={[formStyles.box, formStyles.field, styles.cardBox]}>
        <CardField
          look={CARD_LOOK}
          onChange={form.handleCardObjChange}
          placeholders={PLACEHOLDERS}
          publishableKey={config.STRIPE_KEY}
          style={styles.cardField}
          unavailable={
            <Text style={styles.unavailable}>Cards can't be added in this version of the app.</Text>
          }
        />
      </View>
      <Input
        {...form.formValidation.zip}
        autoComplete="postal-code"
        // The number pad of iOS has no hyphen.
        keyboardType={isIos() ? 'numbers-and-punctuation' : 'numeric'}
        label="Zip"
        onChange={form.handleZipChange}
        placeholder="12345"
        testID="id-billing-zip"
        validate={form.handleZipValidate}
        value={form.zip}
      />
      <View style={formStyles.buttonRow}>
        {showCancelAndDelete && (
          <PillButton
            isDisabled={form.isLoading}
            isOutlined
            label="Cancel"
            onPress={form.handleCancel}
            style={formStyles.rowButton}
          />
        )}
        <PillButton
          isDisabled={form.isSubmitDisabled}
          label="Save"
          onPress={form.handleSubmit}
          style={formStyles.rowButton}
          testID="id-billing-save"
        />
      </View>
      {showCancelAndDelete && (
        <PillButton
          isDisabled={form.isLoading}
          isOutlined
          label="Delete"
          onPress={form.handleDelete}
          style={styles.delete}
        />
      )}
      <LoadingOverlay isVisible={form.isLoading} label={form.isDeleting ? 'Deleting' : 'Saving'} />
    </>
  );
}

/**
 * This and the look below stand outside the component, so the card field gets the same objects at
 * each render.
 */
const PLACEHOLDERS = { cvc: '123', expiration: 'MM/YY', number: '1234 1234 1234 1234' };

/**
 * Passed as plain values, because the payment library draws the inside of the field, where this
 * app's styles don't reach.
 */
const CARD_LOOK = {
  color: kitColors.secondary.s900,
  errorColor: colors.lipstick,
  fontFamily: nativeFontFamily,
  fontSize: fontSizes.default,
  placeholderColor: colors.light_slate,
};

const styles = StyleSheet.create({
  cardBox: { paddingTop: 0 },
  cardField: { height: 42, justifyContent: 'center' },
  unavailable: { color: colors.medium_slate, lineHeight: 16 },
  delete: { borderColor: colors.light_slate, marginTop: 12 },
});
