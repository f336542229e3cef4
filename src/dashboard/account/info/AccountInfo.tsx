import { RestrictedSSOWrapper } from '@/dashboard/common/accessWrappers';
import { AccountForm } from '../AccountForm';
import { AccountPage } from '../AccountPage';
import { AccountDetailsCard } from './AccountDetailsCard';
import { ChangePasswordCard } from './ChangePasswordCard';

export function AccountInfo() {
  return (
    <AccountPage title="Account Info">
      <AccountForm>
        <AccountDetailsCard />
        <RestrictedSSOWrapper>
          <ChangePasswordCard />
        </RestrictedSSOWrapper>
      </AccountForm>
    </AccountPage>
  );
}
