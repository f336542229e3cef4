/** The tables of the payment history: a line of headings, and a card for each row. */

import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { ShrinkingText } from '@/ui/ShrinkingText';
import { Text } from '@/ui/Text';
import { getApplicationWindow } from '@/ui/theme/applicationWindow';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MARGIN } from './spacing';

export interface Column<Row> {
  title: string;
  /** The column's share of the width. 1 by default. */
  flex?: number;
  align?: 'center' | 'right';
  /**
   * The maximum number of text lines. With 1, the default, long text becomes smaller, so that amounts and dates aren't
   * cut off.
   */
  lines?: number;
  cell: (row: Row) => ReactNode;
}

// On the smallest phones, five columns fit only with smaller margins.
const IS_NARROW = getApplicationWindow().width < 360;
const INSET = IS_NARROW ? 6 : 10;
export const TABLE_MARGIN = IS_NARROW ? 8 : MARGIN;
export const BAND_COLOR = '#faf8f5';

export function TableHeadings<Row>({ columns }: { columns: Column<Row>[] }) {
  return (
    <View style={[styles.line, styles.headings]}>
      {columns.map(({ align, flex = 1, title }) => (
        <Text key={title} style={[tableStyles.label, { flex, textAlign: align }]}>
          {title}
        </Text>
      ))}
    </View>
  );
}

interface TableRowProps<Row> {
  columns: Column<Row>[];
  row: Row;
  /** For pages with a white background: draws a shaded row instead of a white card. */
  isBand?: boolean;
  onPress?: () => void;
}

export function TableRow<Row>({ columns, isBand, onPress, row }: TableRowProps<Row>) {
  const style = [styles.line, styles.row, isBand && styles.band];
  const contents = columns.map((column) => ({ ...column, content: column.cell(row) }));
  const cells = contents.map(({ align, content, flex = 1, lines = 1, title }) => {
    const CellText = lines === 1 ? ShrinkingText : Text;
    return typeof content === 'object' ? (
      <View key={title} style={{ flex }}>
        {content}
      </View>
    ) : (
      <CellText
        key={title}
        numberOfLines={lines}
        style={[styles.cell, isBand && styles.bandCell, { flex, textAlign: align }]}
      >
        {content}
      </CellText>
    );
  });
  return onPress ? (
    <TouchableOpacity accessibilityRole="button" onPress={onPress} style={style}>
      {cells}
    </TouchableOpacity>
  ) : (
    <View accessible style={style}>
      {cells}
    </View>
  );
}

export const tableStyles = StyleSheet.create({
  label: {
    ...textStyles.label,
    color: colors.medium_slate,
    fontSize: IS_NARROW ? 9 : 10,
    letterSpacing: 0.5,
    textTransform: 'uppercase',
  },
  empty: { ...textStyles.paragraph, color: colors.medium_slate, textAlign: 'center' },
});

const styles = StyleSheet.create({
  line: { columnGap: 4, flexDirection: 'row', paddingHorizontal: INSET },
  headings: { alignItems: 'flex-end', paddingBottom: 6, paddingTop: 12 },
  row: {
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderRadius: 8,
    marginBottom: 6,
    minHeight: 46,
    paddingVertical: 6,
  },
  band: { backgroundColor: BAND_COLOR },
  // In a browser a long word would widen its column.
  cell: { color: colors.dark_charcoal, fontSize: IS_NARROW ? 11 : 12, minWidth: 0 },
  bandCell: { fontSize: 14 },
});
