import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import { Loading } from '@/ui/surfaces/Loading';
import { setupMyAccountPage } from '../state/account/cardOperations';
import { loadNotificationTypes } from '../state/account/notificationOperations';
import { isPantrioEnabled, selectProductContextData } from '../state/app/user';
import { type LegacyDispatch, useLegacyDispatch, useLegacySelector } from '../state/store';
import { AboveKeyboard } from '../widgets/AboveKeyboard';
import { RefreshControlScrollView } from '../widgets/RefreshControlScrollView';
import { DeletePaymentDetailsNotifications } from './card/DeletePaymentDetailsNotifications';
import { PaymentDetailsCard } from './card/PaymentDetailsCard';
import { NotificationSettingView } from './notifications/NotificationSettingView';
import { AccountDetailsCard } from './profile/AccountDetailsCard';
import { PaymentMethodSavedNotification, UserInformationSaved } from './savedNotices';

async function loadPage(dispatch: LegacyDispatch) {
  await dispatch(setupMyAccountPage());
  await dispatch(loadNotificationTypes());
}

export function MyAccount() {
  const dispatch = useLegacyDispatch();
  const { params } = useRoute<RouteProp<LegacyRoutes, 'MyAccount'>>();
  const hasPantrio = useLegacySelector((state) => isPantrioEnabled(selectProductContextData(state)));
  const [isLoading, setIsLoading] = useState(true);
  const [isProfileNoticeOpen, setIsProfileNoticeOpen] = useState(false);
  useEffect(() => {
    void loadPage(dispatch).then(() => setIsLoading(false));
  }, [dispatch]);

  if (isLoading) return <Loading />;
  return (
    <AboveKeyboard>
      <RefreshControlScrollView refreshPage={() => loadPage(dispatch)}>
        {hasPantrio && <PaymentDetailsCard />}
        <AccountDetailsCard openModal={() => setIsProfileNoticeOpen(true)} />
        <NotificationSettingView />
      </RefreshControlScrollView>
      <PaymentMethodSavedNotification isForMeal={params?.mealId !== undefined} />
      <UserInformationSaved hideModal={() => setIsProfileNoticeOpen(false)} isVisible={isProfileNoticeOpen} />
      <DeletePaymentDetailsNotifications />
    </AboveKeyboard>
  );
}
