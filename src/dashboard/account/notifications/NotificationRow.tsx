import { Pressable, StyleSheet } from 'react-native';

import { snakeToTitle } from '@/core/values/texts';
import type { NotificationType } from '@/dashboard/state/notifications/notificationSettingsSlice';
import { OvSwitch } from '@/ui/fields/OvSwitch';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface NotificationRowProps {
  index: number;
  item: NotificationType;
  onSwitch: (id: number, optIn: boolean) => void;
}

/** The whole row takes the tap. Screen readers and the keyboard use the switch alone. */
export function NotificationRow({ index, item, onSwitch }: NotificationRowProps) {
  const name = snakeToTitle(item.name);
  const toggle = () => onSwitch(item.id, !item.optIn);
  return (
    <Pressable
      accessible={false}
      onPress={toggle}
      style={[styles.row, index % 2 === 1 && styles.shaded]}
      tabIndex={-1}
    >
      <Text aria-hidden style={styles.name}>
        {name}
      </Text>
      <OvSwitch accessibilityLabel={name} isEnabled={item.optIn} toggleSwitch={toggle} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderRadius: 12,
    columnGap: 12,
    flexDirection: 'row',
    minHeight: 52,
    padding: 12,
  },
  shaded: { backgroundColor: colors.background.b50 },
  name: { ...textStyles.lead, color: colors.secondary.s900, flex: 1 },
});
