import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { LoadFailure } from '@/ui/pages/LoadFailure';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';
import { tableStyles } from '../table/tableStyles';
import { TransactionRowCell } from '../table/TransactionRow';
import {
  ColumnHeader,
  TableDataLoading,
  TableEmptyMessage,
  TableHeader,
  TableTitle,
  TransactionTable,
} from '../table/TransactionTable';

export interface OfficeTableState {
  hasFailed: boolean;
  isBusy: boolean;
  maxHeight: number;
  onRefresh: () => void;
}

interface OfficeTableProps extends OfficeTableState {
  emptyMessage: string;
  /** The headings after those of `MealCells`. */
  headings: ReactNode;
  rows: ReactNode[];
  title: string;
}

/** A table whose rows scroll under its headings. Not a `FlatList`, which can't stand in a scrolling page. */
export function OfficeTable({
  emptyMessage,
  hasFailed,
  headings,
  isBusy,
  maxHeight,
  onRefresh,
  rows,
  title,
}: OfficeTableProps) {
  if (isBusy || rows.length === 0) {
    const absence = hasFailed ? (
      <LoadFailure onRefresh={onRefresh} />
    ) : (
      <TableEmptyMessage message={emptyMessage} />
    );
    return (
      <TransactionTable>
        <TableTitle title={title} />
        {isBusy ? <TableDataLoading /> : absence}
      </TransactionTable>
    );
  }
  return (
    <TransactionTable>
      <View style={{ maxHeight }}>
        <View style={styles.heading}>
          <TableTitle title={title} />
          <TableHeader>
            <ColumnHeader columnName={'DATE &\nMEAL TYPE'} style={styles.date} />
            <ColumnHeader columnName="CP NAME" style={styles.partner} />
            {headings}
          </TableHeader>
        </View>
        <ScrollView bounces={false} nestedScrollEnabled tabIndex={0}>
          {rows}
        </ScrollView>
      </View>
    </TransactionTable>
  );
}

interface MealCellsProps {
  date: string;
  meal: { mealType: string; timezone: string; vendor: string };
}

/** The first two cells of a row: when and what, in the office's zone, and who cooked. */
export function MealCells({ date, meal: { mealType, timezone, vendor } }: MealCellsProps) {
  return (
    <>
      <TransactionRowCell style={styles.date}>
        <Text style={tableStyles.plain}>
          {formatDateWithTimezone({ date, format: DATE_FORMATS.MMDD, timezoneValue: timezone })}
        </Text>
        <Text style={tableStyles.strong}>{mealType}</Text>
      </TransactionRowCell>
      <TransactionRowCell style={styles.partner}>
        <Text numberOfLines={1} style={tableStyles.plain}>
          {vendor}
        </Text>
      </TransactionRowCell>
    </>
  );
}

const styles = StyleSheet.create({
  heading: { borderBottomColor: colors.secondary.s200, borderBottomWidth: 1, paddingBottom: 2 },
  date: { width: '28%' },
  partner: { flex: 1 },
});
