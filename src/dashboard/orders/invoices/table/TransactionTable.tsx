import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { CARD_PADDING, CELL_GAP, PANEL_COLOR, PANEL_PADDING, PANEL_RADIUS, tableStyles } from './tableStyles';

/** The panel around a whole table. In a list, the header and the rows form it themselves. */
export const TransactionTable = ({ children }: { children: ReactNode }) => (
  <View style={styles.panel}>{children}</View>
);

export const TableTitle = ({ title }: { title: string }) => (
  <Text accessibilityRole="header" style={styles.title}>
    {title}
  </Text>
);

export const TableHeader = ({ children }: { children: ReactNode }) => (
  <View style={styles.header}>{children}</View>
);

interface ColumnHeaderProps {
  columnName: string;
  /** The column's width or weight, the same as its cells'. */
  style: StyleProp<ViewStyle>;
  columnHeaderTextStyle?: StyleProp<TextStyle>;
}

export const ColumnHeader = ({ columnName, style, columnHeaderTextStyle }: ColumnHeaderProps) => (
  <View style={[tableStyles.cell, style]}>
    <Text style={[tableStyles.caption, columnHeaderTextStyle]}>{columnName}</Text>
  </View>
);

export const TableDataLoading = () => (
  <View style={styles.loading}>
    <Loading />
  </View>
);

export const TableEmptyMessage = ({ message }: { message: string }) => (
  <Text style={styles.message}>{message}</Text>
);

const styles = StyleSheet.create({
  panel: { backgroundColor: PANEL_COLOR, borderRadius: PANEL_RADIUS, margin: 10, overflow: 'hidden' },
  title: { ...textStyles.subtitle, paddingHorizontal: PANEL_PADDING + CARD_PADDING, paddingTop: 14 },
  header: {
    alignItems: 'flex-end',
    backgroundColor: PANEL_COLOR,
    borderTopLeftRadius: PANEL_RADIUS,
    borderTopRightRadius: PANEL_RADIUS,
    flexDirection: 'row',
    paddingBottom: 4,
    paddingLeft: PANEL_PADDING + CARD_PADDING,
    paddingRight: PANEL_PADDING + CARD_PADDING - CELL_GAP,
    paddingTop: 12,
  },
  loading: { height: 116 },
  message: {
    alignSelf: 'center',
    color: colors.secondary.s700,
    maxWidth: 240,
    paddingBottom: 28,
    paddingTop: 20,
    textAlign: 'center',
  },
});
