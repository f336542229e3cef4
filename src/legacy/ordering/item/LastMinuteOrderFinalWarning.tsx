import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

export function LastMinuteOrderFinalWarning({ isOpenForLastMinOrders }: { isOpenForLastMinOrders: boolean }) {
  if (!isOpenForLastMinOrders) return null;
  return (
    <View style={styles.row}>
      <WarningCircleIcon color={colors.lipstick} size={12} weight="fill" />
      <Text style={styles.text}>All Last Minute orders are final</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 6, flexDirection: 'row', justifyContent: 'center' },
  text: { ...textStyles.label, color: colors.dark_charcoal },
});
