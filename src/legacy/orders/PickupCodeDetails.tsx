import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { fontFamilies, textStyles } from '@/ui/theme/theme';
import type { BoxLabel, PantrioOrderLine } from '../state/pantrio/pantrioRecords';
import { byPickupLabel, getAllPickupCodes } from '../state/pantrio/rules/orderLines';
import { PickupCodePill } from '../widgets/meals/PickupCodePill';
import { MARGIN } from '../widgets/spacing';
import { type Column, TableHeadings, TableRow } from '../widgets/table';

export interface PickupCodeDetailsParams {
  order: PantrioOrderLine[];
  menuItems: { id: number; name: string }[];
}

const COLUMNS: Column<BoxLabel & { itemName?: string }>[] = [
  {
    title: 'Code',
    cell: ({ eaterNumber, letterPrefix }) => <PickupCodePill code={`${letterPrefix} ${eaterNumber}`} />,
  },
  { title: 'Name', flex: 1.2, lines: 2, cell: ({ eaterName }) => eaterName },
  {
    title: 'Item Name',
    flex: 2.2,
    cell: ({ itemName }) => (
      <Text numberOfLines={3} style={styles.dish}>
        {itemName}
      </Text>
    ),
  },
];

/** All boxes of an order. The route's parameters contain all data, so nothing is loaded. */
export function PickupCodeDetails() {
  const { menuItems, order } = useRoute<RouteProp<{ PickupCodeDetails: PickupCodeDetailsParams }>>().params;
  const boxes = getAllPickupCodes(order)
    .sort(byPickupLabel)
    .map((box) => ({ ...box, itemName: menuItems.find(({ id }) => id === box.menuItemId)?.name }));
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page} tabIndex={0}>
      <Text accessibilityRole="header" style={styles.heading}>
        Your pickup codes for this meal:
      </Text>
      <TableHeadings columns={COLUMNS} />
      {boxes.map((box, index) => (
        <TableRow columns={COLUMNS} isBand key={index} row={box} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.bgUnshaded },
  content: { padding: MARGIN },
  heading: { ...textStyles.subtitle, color: colors.dark_charcoal, marginVertical: 14, textAlign: 'center' },
  dish: { fontFamily: fontFamilies.MetricRegularItalic },
});
