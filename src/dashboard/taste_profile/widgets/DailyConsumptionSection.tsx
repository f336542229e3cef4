import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';

import type { Figures } from '@/dashboard/data/preferences/figures';
import type { Consumption } from '@/dashboard/data/preferences/preferencesRecords';
import { getPortionText } from '@/dashboard/data/preferences/preferencesRules';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { FAILURE_TEXT } from './cardTexts';
import { NoData } from './NoData';
import { PORTIONS } from './portions';
import { useIsCardNarrow } from './SimpleCard';

interface DailyConsumptionSectionProps {
  consumptionData: Figures<Consumption>;
  title?: string;
}

export function DailyConsumptionSection({
  consumptionData,
  title = 'Daily Consumption',
}: DailyConsumptionSectionProps) {
  const isNarrow = useIsCardNarrow();
  return (
    <View>
      <Text accessibilityRole="header" style={textStyles.label}>
        {title}
      </Text>
      {consumptionData.status === 'failed' ? (
        <NoData text={FAILURE_TEXT} />
      ) : (
        <View style={styles.portions}>
          {PORTIONS.map(({ icon, key, label }, place) => (
            <View key={key} style={[styles.portion, place % 2 === 1 && styles.right]}>
              <Image accessibilityLabel="" source={icon} style={styles.icon} />
              <Text style={[styles.label, isNarrow && textStyles.caption]}>
                {label} - <Text style={styles.value}>{getPortionText(consumptionData.value?.[key])}</Text>
              </Text>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  portions: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 10, rowGap: 12 },
  portion: { alignItems: 'center', columnGap: 6, flexDirection: 'row', width: '47%' },
  // Wider, because the labels on this side are longer.
  right: { width: '53%' },
  icon: { height: 26, width: 26 },
  label: { color: colors.secondary.s700, flex: 1 },
  value: { ...textStyles.strong, color: colors.secondary.s900 },
});
