import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

/** What is left of a guest's budget after the edited order. */
export function GuestSpendLimit({ amount }: { amount: string }) {
  return (
    <View style={styles.limit}>
      <View>
        <Text style={textStyles.strong}>Remaining spend limit:</Text>
        <Text style={styles.note}>(before fees and taxes)</Text>
      </View>
      <Text style={textStyles.subtitle}>{amount}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  limit: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  note: { ...textStyles.caption, color: colors.medium_slate },
});
