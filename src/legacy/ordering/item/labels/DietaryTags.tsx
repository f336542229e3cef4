import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { fontFamilies, textStyles } from '@/ui/theme/theme';
import { useDietaryTagNames } from './tagNames';

/** One pill for each diet that a dish suits. */
export function DietaryTags({ vendorTagIds }: { vendorTagIds?: readonly number[] | null }) {
  const names = useDietaryTagNames(vendorTagIds);
  if (names.length === 0) return null;
  return (
    <View style={styles.row}>
      {names.map((name, index) => (
        <View key={index} style={styles.pill}>
          <Text style={styles.name}>{name}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  pill: {
    borderColor: colors.light_slate,
    borderRadius: 12,
    borderWidth: 1,
    height: 24,
    justifyContent: 'center',
    paddingHorizontal: 10,
  },
  name: { ...textStyles.caption, color: colors.medium_slate, fontFamily: fontFamilies.MetricRegularItalic },
});
