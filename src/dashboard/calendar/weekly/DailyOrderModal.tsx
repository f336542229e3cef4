import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import type { DayOrderLocation } from './dayOrders';

interface DailyOrderModalProps {
  isVisible: boolean;
  onClose: () => void;
  orders?: DayOrderLocation[];
}

/** A day's orders by meal type and pickup location. */
export function DailyOrderModal({ isVisible, onClose, orders }: DailyOrderModalProps) {
  return (
    <BottomDrawer height={240} isVisible={isVisible} onClose={onClose} title="Orders">
      <View style={styles.table}>
        <View aria-hidden style={[styles.row, styles.headRow]}>
          <Cells cells={['Meal Type', '# Item', 'Pickup Location']} style={styles.title} />
        </View>
        {orders?.map(({ locationId, locationName, mealType, totalItems }) => (
          <View
            accessibilityLabel={`${mealType}: ${totalItems} ${getPluralText(totalItems, 'items', 'item')} at ${locationName}`}
            accessibilityRole="summary"
            accessible
            key={`${locationId} ${mealType}`}
            style={styles.row}
          >
            <Cells cells={[mealType, totalItems, locationName]} />
          </View>
        ))}
      </View>
    </BottomDrawer>
  );
}

const Cells = ({ cells, style }: { cells: (number | string)[]; style?: StyleProp<TextStyle> }) =>
  [styles.mealType, styles.items, styles.location].map((column, index) => (
    <Text key={index} style={[column, style]}>
      {cells[index]}
    </Text>
  ));

const styles = StyleSheet.create({
  table: { padding: 16, rowGap: 5 },
  row: {
    alignItems: 'center',
    backgroundColor: colors.background.b50,
    borderRadius: 6,
    flexDirection: 'row',
    minHeight: 32,
    paddingHorizontal: 13,
    paddingVertical: 4,
  },
  headRow: { backgroundColor: colors.background.b100 },
  title: { ...textStyles.captionStrong, color: colors.secondary.s600 },
  mealType: { flex: 0.7 },
  items: { flex: 0.6, textAlign: 'center' },
  location: { flex: 1.2 },
});
