import { XIcon } from 'phosphor-react-native/src/icons/X';
import { StyleSheet, View } from 'react-native';

import {
  resetPaymentMethodSavedNotification,
  selectPaymentMethodSavedNotification,
} from '@/dashboard/state/billing/billingSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { ButtonPair } from '@/ui/buttons/ButtonPair';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { Illustration } from '@/ui/pictures/Illustration';
import { Banner } from '@/ui/surfaces/Banner';
import { Separator } from '@/ui/surfaces/Separator';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { PaymentMethodForm } from './PaymentMethodForm';
import { useBillingInformation } from './useBillingInformation';
import { usePaymentMethodFormState } from './usePaymentMethodFormState';

interface BillingInformationProps {
  closeBillingModal: () => void;
  /** Continues what was waiting for a card. */
  onBillingSuccess?: (() => void) | null;
  setShowBillingForm?: (isShown: boolean) => void;
  /** False first asks whether the user wants to enter a card now. */
  showBillingForm: boolean;
  showHeader?: boolean;
}

export function BillingInformation({
  closeBillingModal,
  onBillingSuccess,
  setShowBillingForm,
  showBillingForm,
  showHeader = true,
}: BillingInformationProps) {
  if (!showBillingForm) return <BillingPrompt onAccept={() => setShowBillingForm?.(true)} />;
  return (
    <BillingForm
      closeBillingModal={closeBillingModal}
      onBillingSuccess={onBillingSuccess}
      showHeader={showHeader}
    />
  );
}

function BillingPrompt({ onAccept }: { onAccept: () => void }) {
  return (
    <View style={styles.prompt}>
      <Illustration name="billing" />
      <Text accessibilityRole="header" style={styles.promptTitle}>
        Billing Information
      </Text>
      <Text style={styles.text}>Your Billing information hasn't been provided.</Text>
      <Text style={styles.question}>Would you like to add this information now?</Text>
      <OvButton
        height={48}
        label="Yes"
        onClick={onAccept}
        style={styles.accept}
        variant={BUTTON_TYPES.primary}
      />
    </View>
  );
}

type BillingFormProps = Pick<
  BillingInformationProps,
  'closeBillingModal' | 'onBillingSuccess' | 'showHeader'
>;

function BillingForm({ closeBillingModal, onBillingSuccess, showHeader }: BillingFormProps) {
  const form = usePaymentMethodFormState();
  const { handleSubmit, isSaving } = useBillingInformation(onBillingSuccess, closeBillingModal);
  return (
    <View style={styles.form}>
      {showHeader && (
        <>
          <View style={styles.header}>
            <Text accessibilityRole="header" style={styles.title}>
              Billing Information
            </Text>
            <OvButton accessibilityLabel="Close" height={20} onClick={closeBillingModal} width={20}>
              <XIcon color={colors.secondary.s900} size={20} />
            </OvButton>
          </View>
          <Separator />
        </>
      )}
      <PaymentMethodSavedNotification />
      <PaymentMethodForm {...form} />
      <ButtonPair
        confirmLabel="Save"
        isConfirmDisabled={!form.isComplete || isSaving}
        onCancel={closeBillingModal}
        onConfirm={() => void handleSubmit()}
        style={styles.buttons}
      />
      <LoadingOverlay isVisible={isSaving} label="Saving" />
    </View>
  );
}

/** Stays visible until it is dismissed, even after the form has closed. */
function PaymentMethodSavedNotification() {
  const dispatch = useV3Dispatch();
  const { visible } = useV3Selector(selectPaymentMethodSavedNotification);
  if (!visible) return null;
  return (
    <Banner showDefaultIcon={false} style={styles.banner} variant="error">
      <Text accessibilityRole="alert" style={styles.bannerText}>
        An error occurred while saving your card information. Please verify the details and try again.
      </Text>
      <OvButton
        accessibilityLabel="Close the message"
        height={16}
        onClick={() => dispatch(resetPaymentMethodSavedNotification())}
        width={16}
      >
        <XIcon color={colors.secondary.s900} size={16} />
      </OvButton>
    </Banner>
  );
}

const styles = StyleSheet.create({
  prompt: { alignItems: 'center', alignSelf: 'stretch' },
  promptTitle: { ...textStyles.title, marginTop: 24 },
  text: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    marginTop: 10,
    maxWidth: 240,
    textAlign: 'center',
  },
  question: {
    ...textStyles.bold,
    fontSize: fontSizes.default,
    lineHeight: 22,
    marginTop: 12,
    maxWidth: 240,
    textAlign: 'center',
  },
  accept: { alignSelf: 'stretch', marginTop: 24 },
  form: { alignSelf: 'stretch' },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingBottom: 16,
    paddingTop: 8,
  },
  title: textStyles.subtitle,
  banner: { marginTop: 16 },
  bannerText: { flex: 1, lineHeight: 19 },
  buttons: { marginTop: 24 },
});
