import { StyleSheet, View } from 'react-native';

import { Text } from '../Text';
import { colors, textStyles } from '../theme/theme';

interface ChartKeyProps {
  /** `name` says whose values have this colour. */
  series: { color: string; name: string }[];
  swatchHeight?: number;
}

/** Shows which colour belongs to whom. */
export const ChartKey = ({ series, swatchHeight = 10 }: ChartKeyProps) => (
  <View style={styles.key}>
    {series.map(({ color, name }) => (
      <View accessible key={name} style={styles.entry}>
        <View style={[styles.swatch, { backgroundColor: color, height: swatchHeight }]} />
        <Text style={styles.name}>{name.toUpperCase()}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  key: { columnGap: 16, flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  entry: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  swatch: { borderRadius: 3, width: 20 },
  name: { ...textStyles.captionLabel, color: colors.secondary.s600, letterSpacing: 0.4 },
});
