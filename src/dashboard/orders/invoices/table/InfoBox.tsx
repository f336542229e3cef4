import { type DimensionValue, StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { CARD_PADDING, PANEL_COLOR, tableStyles } from './tableStyles';

interface InfoBoxProps {
  label: string;
  value: number | string;
  width: DimensionValue;
}

/** One fact above a drawer's table. */
export function InfoBox({ label, value, width }: InfoBoxProps) {
  return (
    <View accessible style={[styles.box, { width }]}>
      <Text style={[tableStyles.caption, tableStyles.centred]}>{label}</Text>
      <Text numberOfLines={2} style={[tableStyles.strong, tableStyles.centred]}>
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    backgroundColor: PANEL_COLOR,
    borderRadius: 12,
    gap: 2,
    paddingHorizontal: 2,
    paddingVertical: CARD_PADDING + 2,
  },
});
