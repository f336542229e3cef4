import { useRef, useState } from 'react';

import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { selectNotificationTypes, toogleNotificationPrefrences } from './notificationOperations';
import { obtainNotificationPermission } from './notificationPermission';

export function useNotificationContent() {
  const dispatch = useV3Dispatch();
  const notificationTypes = useV3Selector(selectNotificationTypes);
  const [notificationImportanceModalVisible, setModalVisible] = useState(false);
  // The switch stays off until the system has answered, so a double tap would ask twice.
  const awaitingPermission = useRef(new Set<number>());

  async function switchOn(id: number) {
    if (awaitingPermission.current.has(id)) return;
    awaitingPermission.current.add(id);
    const isPermitted = await obtainNotificationPermission();
    awaitingPermission.current.delete(id);
    if (isPermitted) await dispatch(toogleNotificationPrefrences(id, true));
  }

  async function switchOff(id: number) {
    if (notificationTypes.every((type) => type.id === id || !type.optIn)) setModalVisible(true);
    await dispatch(toogleNotificationPrefrences(id, false));
  }

  return {
    closeModal: () => setModalVisible(false),
    notificationImportanceModalVisible,
    notificationTypes,
    toggleNotificationSetting: (id: number, optIn: boolean) => void (optIn ? switchOn(id) : switchOff(id)),
  };
}
