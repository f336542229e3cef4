import { Pressable, StyleSheet, View } from 'react-native';

import { snakeToTitle } from '@/core/values/texts';
import { useNotificationSwitches } from '@/dashboard/account/notifications/useNotificationSwitches';
import type { NotificationType } from '@/dashboard/state/notifications/notificationSettingsSlice';
import { OvSwitch } from '@/ui/fields/OvSwitch';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { selectMyAccountState } from '../../state/account/myAccountSlice';
import {
  NOTIFICATION_CHOICE,
  toogleNotificationPrefrences,
} from '../../state/account/notificationOperations';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { useRefusalInSight } from '../../useRefusalInSight';
import { FailureLine } from '../../widgets/FailureLine';
import { SectionHeader } from '../../widgets/headers';
import { legacyColors } from '../../widgets/legacyColors';
import { MARGIN } from '../../widgets/spacing';
import { MessageDialog } from '../parts/MessageDialog';

export function NotificationSettingView() {
  const dispatch = useLegacyDispatch();
  const { hasNotificationLoadFailed, notificationTypes, refusedSwitches } =
    useLegacySelector(selectMyAccountState);
  const { closeModal, notificationImportanceModalVisible, toggleNotificationSetting } =
    useNotificationSwitches(notificationTypes, (id, optIn) =>
      dispatch(toogleNotificationPrefrences(id, optIn)),
    );
  useRefusalInSight(NOTIFICATION_CHOICE);
  const isEmpty = notificationTypes.length === 0;
  if (isEmpty && !hasNotificationLoadFailed) return null;
  return (
    <>
      <SectionHeader>Notifications</SectionHeader>
      <Card style={styles.card}>
        {isEmpty && <FailureLine canPull style={styles.loadFailure} />}
        {notificationTypes.map((item, index) => (
          <View key={item.id} style={index % 2 === 1 && styles.shaded}>
            <SettingItemRow item={item} onSwitch={toggleNotificationSetting} />
            {refusedSwitches.includes(item.id) && <FailureLine style={styles.saveFailure} />}
          </View>
        ))}
        <MessageDialog
          isVisible={notificationImportanceModalVisible}
          message="You might miss out on important information, delivery status, and alerts on your meal."
          onClose={closeModal}
        />
      </Card>
    </>
  );
}

interface SettingItemRowProps {
  item: NotificationType;
  onSwitch: (id: number, optIn: boolean) => void;
}

/** A tap anywhere on the row counts. Screen readers and the keyboard find only the switch. */
function SettingItemRow({ item, onSwitch }: SettingItemRowProps) {
  const name = snakeToTitle(item.name);
  const toggle = () => onSwitch(item.id, !item.optIn);
  return (
    <Pressable accessible={false} onPress={toggle} style={styles.row} tabIndex={-1}>
      <Text aria-hidden style={styles.name}>
        {name}
      </Text>
      <OvSwitch
        accessibilityLabel={name}
        isEnabled={item.optIn}
        style={item.optIn ? styles.on : styles.off}
        toggleSwitch={toggle}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 12 },
  shaded: { backgroundColor: legacyColors.alternateRow },
  row: {
    alignItems: 'center',
    columnGap: 12,
    flexDirection: 'row',
    minHeight: 48,
    paddingHorizontal: MARGIN,
  },
  name: { ...textStyles.lead, flex: 1 },
  on: { backgroundColor: '#2fdf95' },
  off: { backgroundColor: '#eeeeee' },
  loadFailure: { paddingHorizontal: MARGIN, paddingVertical: 4 },
  saveFailure: { justifyContent: 'flex-start', paddingBottom: 12, paddingHorizontal: MARGIN },
});
