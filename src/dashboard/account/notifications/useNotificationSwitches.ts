import { useRef, useState } from 'react';

import type { NotificationType } from '@/dashboard/state/notifications/notificationSettingsSlice';
import { obtainNotificationPermission } from './notificationPermission';

/**
 * Asks for the system's permission before a type is switched on, and warns when the last type is switched off. Both
 * interfaces use it.
 */
export function useNotificationSwitches(
  notificationTypes: NotificationType[],
  save: (id: number, optIn: boolean) => Promise<void>,
) {
  const [notificationImportanceModalVisible, setModalVisible] = useState(false);
  // The switch stays off until the system has answered, so a double tap would ask twice.
  const awaitingPermission = useRef(new Set<number>());

  async function switchOn(id: number) {
    if (awaitingPermission.current.has(id)) return;
    awaitingPermission.current.add(id);
    const isPermitted = await obtainNotificationPermission();
    awaitingPermission.current.delete(id);
    if (isPermitted) await save(id, true);
  }

  async function switchOff(id: number) {
    if (notificationTypes.every((type) => type.id === id || !type.optIn)) setModalVisible(true);
    await save(id, false);
  }

  return {
    closeModal: () => setModalVisible(false),
    notificationImportanceModalVisible,
    notificationTypes,
    toggleNotificationSetting: (id: number, optIn: boolean) => void (optIn ? switchOn(id) : switchOff(id)),
  };
}
