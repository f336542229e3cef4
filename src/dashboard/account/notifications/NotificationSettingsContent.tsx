import { ScrollView, StyleSheet } from 'react-native';

import { Card } from '@/ui/surfaces/Card';
import { shadows } from '@/ui/theme/theme';
import { NotificationImportanceModal } from './NotificationImportanceModal';
import { NotificationRow } from './NotificationRow';
import { useNotificationContent } from './useNotificationContent';

export function NotificationSettingsContent() {
  const { closeModal, notificationImportanceModalVisible, notificationTypes, toggleNotificationSetting } =
    useNotificationContent();
  return (
    <>
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
        <Card style={styles.card}>
          {notificationTypes.map((item, index) => (
            <NotificationRow index={index} item={item} key={item.id} onSwitch={toggleNotificationSetting} />
          ))}
        </Card>
      </ScrollView>
      <NotificationImportanceModal isVisible={notificationImportanceModalVisible} onClose={closeModal} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { paddingVertical: 16 },
  card: { borderRadius: 20, padding: 8, ...shadows.rest },
});
