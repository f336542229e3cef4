import { useIsFocused } from '@react-navigation/native';

import { inBackground } from '@/core/http/inBackground';
import {
  loadNotificationTypes,
  selectNotificationTypes,
} from '@/dashboard/state/notifications/notificationOperations';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { LoadFailure } from '@/ui/pages/LoadFailure';
import { useLoad } from '@/ui/pages/useLoad';
import { useReload } from '@/ui/pages/useReload';
import { Loading } from '@/ui/surfaces/Loading';
import { AccountPage } from '../AccountPage';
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
  const { refresh, reload, status } = useLoad(
    () => dispatch(loadNotificationTypes()),
    () => dispatch(inBackground(loadNotificationTypes())),
  );
  useReload(useIsFocused(), reload, status === 'error');

  if (hasTypes || status === 'success') return <NotificationSettingsContent />;
  return status === 'error' ? <LoadFailure onRefresh={refresh} /> : <Loading />;
}
