import { AccountPage } from '../AccountPage';
import { DeletePaymentDetailsNotifications } from './DeletePaymentDetailsNotifications';
import { PaymentDetailsCard } from './PaymentDetailsCard';

export function BillingInfo() {
  return (
    <AccountPage title="Billing Info">
      <PaymentDetailsCard />
      <DeletePaymentDetailsNotifications />
    </AccountPage>
  );
}
