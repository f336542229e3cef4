import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

const PORTIONS = [
  { key: 'entree', label: 'Entree', icon: require('@lobehub/fluent-emoji-3d/assets/1f32e.webp') },
  { key: 'vegetable', label: 'Vegetable', icon: require('@lobehub/fluent-emoji-3d/assets/1f966.webp') },
  { key: 'starch', label: 'Starch', icon: require('@lobehub/fluent-emoji-3d/assets/1f35a.webp') },
  { key: 'salad', label: 'Salad', icon: require('@lobehub/fluent-emoji-3d/assets/1f957.webp') },
] as const;

/** In ounces. */
export type Consumption = Record<(typeof PORTIONS)[number]['key'], number | null | undefined>;

interface DailyConsumptionSectionProps {
  consumptionData?: Consumption;
  title?: string;
}

const getPortionText = (ounces?: number | null) => (ounces == null ? 'N/A' : `${ounces} oz`);

export function DailyConsumptionSection({
  consumptionData,
  title = 'Daily Consumption',
}: DailyConsumptionSectionProps) {
  return (
    <View>
      <Text accessibilityRole="header" style={textStyles.label}>
        {title}
      </Text>
      <View style={styles.portions}>
        {PORTIONS.map(({ icon, key, label }) => (
          <View key={key} style={styles.portion}>
            <Image alt="" source={icon} style={styles.icon} />
            <Text style={styles.label}>
              {label} - <Text style={styles.value}>{getPortionText(consumptionData?.[key])}</Text>
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  portions: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 10, rowGap: 12 },
  portion: { alignItems: 'center', columnGap: 6, flexDirection: 'row', width: '50%' },
  icon: { height: 26, width: 26 },
  label: { color: colors.secondary.s700, flex: 1 },
  value: { ...textStyles.strong, color: colors.secondary.s900 },
});
