import {
  selectNotificationTypes,
  toogleNotificationPrefrences,
} from '@/dashboard/state/notifications/notificationOperations';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useNotificationSwitches } from './useNotificationSwitches';

export function useNotificationContent() {
  const dispatch = useV3Dispatch();
  const notificationTypes = useV3Selector(selectNotificationTypes);
  return useNotificationSwitches(notificationTypes, (id, optIn) =>
    dispatch(toogleNotificationPrefrences(id, optIn)),
  );
}
