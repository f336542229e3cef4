import { useEffect, useState } from 'react';

import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { LoadFailure } from '@/ui/pages/LoadFailure';
import { Loading } from '@/ui/surfaces/Loading';
import { AccountPage } from '../AccountPage';
import { loadNotificationTypes, selectNotificationTypes } from './notificationOperations';
import { NotificationSettingsContent } from './NotificationSettingsContent';

/** Lets the user choose which kinds of notification they get. */
export const Notifications = () => (
  <AccountPage title="Notifications">
    <LoadedSettings />
  </AccountPage>
);

/** The list of an earlier visit shows at once, and stays when the load fails. */
function LoadedSettings() {
  const dispatch = useV3Dispatch();
  const hasTypes = useV3Selector((state) => selectNotificationTypes(state).length > 0);
  const [status, setStatus] = useState<'loading' | 'loaded' | 'failed'>('loading');
  useEffect(() => {
    if (status !== 'loading') return;
    void dispatch(loadNotificationTypes()).then((isLoaded) => setStatus(isLoaded ? 'loaded' : 'failed'));
  }, [dispatch, status]);

  if (hasTypes || status === 'loaded') return <NotificationSettingsContent />;
  return status === 'failed' ? <LoadFailure onRefresh={() => setStatus('loading')} /> : <Loading />;
}
