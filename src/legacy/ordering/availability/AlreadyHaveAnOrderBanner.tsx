import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

/** Shown if the user has already ordered from another partner of the same meal service. */
export function AlreadyHaveAnOrderBanner({ mealType }: { mealType: string }) {
  return (
    <View style={styles.strip}>
      <InfoIcon color={colors.dark_charcoal} size={16} />
      <Text style={styles.text}>{`You already have another ${mealType} order`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    alignItems: 'center',
    backgroundColor: colors.warning_25,
    columnGap: 6,
    flexDirection: 'row',
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 6,
  },
  text: { ...textStyles.label, flexShrink: 1 },
});
