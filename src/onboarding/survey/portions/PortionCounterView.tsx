import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface PortionCounterViewProps {
  totalEntree: number;
  totalSides: number;
}

/** What the counters add up to, in ounces. */
export function PortionCounterView({ totalEntree, totalSides }: PortionCounterViewProps) {
  return (
    <View accessible style={styles.row}>
      <Text style={styles.title}>Your estimated portion:</Text>
      <Total label="Entree" ounces={totalEntree} />
      <Total label="Sides" ounces={totalSides} />
    </View>
  );
}

function Total({ label, ounces }: { label: string; ounces: number }) {
  return (
    <View style={styles.total}>
      <Text style={textStyles.title}>{`${ounces}oz`}</Text>
      <Text style={styles.label}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  title: { ...textStyles.label, flex: 1 },
  total: { alignItems: 'center', width: 56 },
  label: { ...textStyles.captionLabel, color: colors.secondary.s600, textTransform: 'uppercase' },
});
