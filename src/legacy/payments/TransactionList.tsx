/*
 * Turns payment tables into one list that draws only part of its lines at a time. linesOf makes a
 * flat array of keyed elements from a table, the caller may join several such arrays, and
 * TransactionList hands them to a FlatList that reuses the elements' keys. Pulling the list down
 * runs the page's set-up again.
 */
import type { ReactElement } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';

import { Loading } from '@/ui/surfaces/Loading';
import { PullToRefresh } from '@/ui/surfaces/PullToRefresh';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { setUpPaymentHistoryPage } from '../state/payments/paymentHistoryOperations';
import { useLegacyDispatch } from '../state/store';
import { FailureLine } from '../widgets/FailureLine';
import { CARD_GAP, MARGIN } from '../widgets/spacing';
import { type Column, TABLE_MARGIN, TableHeadings, TableRow, tableStyles } from '../widgets/table';

interface Table<Row> {
  /**
   * Starts the key of each line, so tables in the same list need different names.
   */
  name: string;
  columns: Column<Row>[];
  rows: Row[];
  isBusy: boolean;
  hasFailed: boolean;
  emptyText: string;
  /** Returns undefined for rows that can't be opened. */
  opener: (row: Row) => (() => void) | undefined;
}

/** The lines of a table for `TransactionList`. Without rows, a spinner, an error or `emptyText`. */
export function linesOf<Row>({
  columns,
  emptyText,
  hasFailed,
  isBusy,
  name,
  opener,
  rows,
}: Table<Row>): ReactElement[] {
  // Loading hides rows that are already there, and it comes before a failure: if both flags are
  // set, the spinner is shown.
  if (isBusy || hasFailed || rows.length === 0) {
    const withoutRows = hasFailed ? (
      <FailureLine canPull />
    ) : (
      <Text style={tableStyles.empty}>{emptyText}</Text>
    );
    return [
      <View key={`${name} notice`} style={styles.notice}>
        {isBusy ? <Loading /> : withoutRows}
      </View>,
    ];
  }
  // Row is generic and has no known id, so the index tells the rows apart, as in "past 0" and
  // "past 1".
  return [
    <TableHeadings columns={columns} key={`${name} headings`} />,
    ...rows.map((row, index) => (
      <TableRow columns={columns} key={`${name} ${index}`} onPress={opener(row)} row={row} />
    )),
  ];
}

/**
 * Relies on the lines having keys. Two lines without one would both become "null" and clash.
 */
const keyOf = ({ key }: ReactElement) => String(key);
const drawLine = ({ item }: { item: ReactElement }) => item;

/** A tab's page. Only the lines near the screen are drawn: a large office has hundreds of meals in a month. */
export function TransactionList({ controls, lines }: { controls: ReactElement; lines: ReactElement[] }) {
  const dispatch = useLegacyDispatch();
  // Starts with 16 lines. The window of 5 is measured in heights of the list: the visible part and
  // about two more on either side.
  return (
    <FlatList
      contentContainerStyle={styles.content}
      data={lines}
      initialNumToRender={16}
      keyExtractor={keyOf}
      ListHeaderComponent={controls}
      ListHeaderComponentStyle={styles.controls}
      refreshControl={
        <PullToRefresh color={colors.brand_base} onRefresh={() => void dispatch(setUpPaymentHistoryPage())} />
      }
      renderItem={drawLine}
      showsVerticalScrollIndicator={false}
      windowSize={5}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: MARGIN, paddingHorizontal: TABLE_MARGIN, paddingTop: CARD_GAP },
  controls: { alignItems: 'center', columnGap: CARD_GAP, flexDirection: 'row' },
  notice: { height: 140, justifyContent: 'center' },
});
