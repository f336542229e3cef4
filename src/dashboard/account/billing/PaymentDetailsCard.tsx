import { StyleSheet } from 'react-native';

import { BillingInformation } from '@/dashboard/menu/billing/BillingInformation';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { LoadFailure } from '@/ui/pages/LoadFailure';
import { Card } from '@/ui/surfaces/Card';
import { Loading } from '@/ui/surfaces/Loading';
import { AccountForm } from '../AccountForm';
import { formStyles } from '../formStyles';
import { PaymentMethodRead } from './PaymentMethodRead';
import { usePaymentDetailsState } from './usePaymentDetailsState';

export function PaymentDetailsCard() {
  const {
    card,
    closeForm,
    handleDelete,
    handleRefresh,
    handleStartEditing,
    hasLoadFailed,
    isBusy,
    isEditing,
  } = usePaymentDetailsState();
  if (isBusy) return <Loading />;
  if (hasLoadFailed) return <LoadFailure onRefresh={handleRefresh} />;
  return (
    <AccountForm>
      <Card style={formStyles.card} title="Update Billing Information">
        {card && !isEditing ? (
          <PaymentMethodRead handleStartEditing={handleStartEditing} paymentMethod={card} />
        ) : (
          <BillingInformation closeBillingModal={closeForm} showBillingForm showHeader={false} />
        )}
        {card && isEditing && (
          <OvButton
            height={38}
            label="Delete Card"
            onClick={handleDelete}
            style={styles.delete}
            variant={BUTTON_TYPES.primary}
          />
        )}
      </Card>
    </AccountForm>
  );
}

const styles = StyleSheet.create({ delete: { marginTop: 20 } });
