import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { colors } from '@/ui/theme/theme';
import { CARD_PADDING, CELL_GAP, PANEL_COLOR, PANEL_PADDING, PANEL_RADIUS, tableStyles } from './tableStyles';

interface TransactionRowProps {
  children: ReactNode;
  /** Ends the table's panel. */
  isLastRow: boolean;
  /** Without it, the row can't be tapped. */
  onClick?: () => void;
}

/** A card on a strip of the table's panel. A screen reader says its cells in one go. */
export function TransactionRow({ children, isLastRow, onClick }: TransactionRowProps) {
  return (
    <View style={[styles.strip, isLastRow && styles.lastStrip]}>
      {onClick ? (
        <Pressable
          accessibilityRole="button"
          onPress={onClick}
          style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        >
          {children}
        </Pressable>
      ) : (
        <View accessible style={styles.card}>
          {children}
        </View>
      )}
    </View>
  );
}

interface TransactionRowCellProps {
  children: ReactNode;
  /** The column's width or weight, the same as its heading's. */
  style: StyleProp<ViewStyle>;
}

export const TransactionRowCell = ({ children, style }: TransactionRowCellProps) => (
  <View style={[tableStyles.cell, style]}>{children}</View>
);

const styles = StyleSheet.create({
  strip: { backgroundColor: PANEL_COLOR, paddingHorizontal: PANEL_PADDING, paddingTop: 6 },
  lastStrip: {
    borderBottomLeftRadius: PANEL_RADIUS,
    borderBottomRightRadius: PANEL_RADIUS,
    paddingBottom: 10,
  },
  card: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 10,
    flexDirection: 'row',
    minHeight: 48,
    paddingLeft: CARD_PADDING,
    paddingRight: CARD_PADDING - CELL_GAP,
    paddingVertical: 8,
  },
  pressed: { opacity: 0.5 },
});
