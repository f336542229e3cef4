import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { StyleSheet, View } from 'react-native';

import { isPartiallySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import type { PantrioSubsidyInformation } from '../../../state/pantrio/pantrioRecords';
import { legacyColors } from '../../../widgets/legacyColors';

export function PartialSubsidyBanner({
  subsidyModel,
}: {
  subsidyModel: PantrioSubsidyInformation | undefined;
}) {
  if (!isPartiallySubsidizedMeal(subsidyModel ?? {})) return null;
  return (
    <View style={styles.banner}>
      <CheckCircleIcon color={colors.dark_charcoal} size={20} weight="fill" />
      <Text style={styles.text}>
        Your company subsidy is automatically applied to menu item prices. Once subsidy is used, all items
        will be shown at regular price.
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    backgroundColor: '#e1f0fc',
    borderLeftColor: legacyColors.blueText,
    borderLeftWidth: 5,
    borderRadius: 8,
    columnGap: 10,
    flexDirection: 'row',
    padding: 10,
  },
  text: { flex: 1, fontSize: 13, lineHeight: 17 },
});
