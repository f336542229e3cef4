/*
 * Draws what an office's meals cost in a chosen month as one flat list of lines. Column
 * definitions turn meals and transactions into cells, linesOf turns the state of a table into
 * headings and rows or a notice, and TransactionList draws the result below the month selector.
 * Rows, busy flags and failures come from the payment history state, and a newly chosen month goes
 * back there through a dispatched operation. Pressing a row that can be opened navigates to a
 * details page, which gets the id as transactionId.
 */
import { StyleSheet } from 'react-native';

import { LOCATION_TRANSACTION_STATUS_TEXT, QUOTE_TYPES } from '@/core/enums';
import { navigate } from '@/core/navigation/navigation';
import { getMonthYearFromDate } from '@/core/values/dates';
import { cents_to_dollars_display } from '@/core/values/money';
import { useToday } from '@/dashboard/common/useToday';
import type {
  LocationTransaction,
  PendingTransactionMeal,
  TransactionMeal,
} from '@/dashboard/data/orders/invoicesRecords';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { setOfficeTransactionsSelectedMonthYear } from '../state/payments/paymentHistoryOperations';
import { selectOfficeTransactionsState } from '../state/payments/paymentHistorySlice';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import type { Column } from '../widgets/table';
import { MonthYearSelector } from './MonthYearSelector';
import { mealDateText } from './paymentTexts';
import { linesOf, TransactionList } from './TransactionList';

/**
 * The columns that both tables begin with. mealOf finds the meal in a row: a pending row is the
 * meal itself, while a past transaction holds it in a field. The comma after Row keeps the type
 * parameter from being read as a JSX tag.
 */
const mealColumns = <Row,>(mealOf: (row: Row) => Omit<TransactionMeal, 'id'>): Column<Row>[] => [
  { title: 'Order Date', flex: 1.5, cell: (row) => mealDateText(mealOf(row)) },
  { title: 'Meal type', lines: 2, flex: 1.1, cell: (row) => mealOf(row).mealType },
  { title: 'CP NAME', lines: 2, flex: 1.3, cell: (row) => mealOf(row).vendor },
];

/**
 * A pending meal can come without userOrders, which counts as 0 employees.
 */
const PENDING_COLUMNS: Column<PendingTransactionMeal>[] = [
  ...mealColumns((meal: PendingTransactionMeal) => meal),
  { title: '# EMP', flex: 0.9, align: 'right', cell: ({ userOrders }) => userOrders?.length ?? 0 },
  { title: '#Items Ordered', flex: 1.3, align: 'right', cell: ({ numItemsOrdered }) => numItemsOrdered },
];

/**
 * Told by the quote type and not by the status. It decides both the status text of a past row and
 * whether the row can be opened.
 */
const isAdjustment = ({ quoteType }: LocationTransaction) => quoteType === QUOTE_TYPES.adjustment;

const PAST_COLUMNS: Column<LocationTransaction>[] = [
  ...mealColumns(({ meal }: LocationTransaction) => meal),
  { title: 'Total Subsidy', align: 'right', cell: ({ amount }) => cents_to_dollars_display(amount) },
  {
    title: 'Status',
    flex: 1.3,
    align: 'right',
    // The texts are looked up by status or, for an adjustment, by its quote type, so an adjustment
    // shows the same text whatever its status is.
    cell: (row) => LOCATION_TRANSACTION_STATUS_TEXT[isAdjustment(row) ? row.quoteType : row.status],
  },
];

function TransactionHeading({ heading }: { heading: string }) {
  return (
    <Text accessibilityRole="header" style={styles.heading}>
      {heading}
    </Text>
  );
}

/** For administrators: what the office's meals of one month cost, and the ones that aren't billed yet. */
export function OfficeTransactions() {
  const dispatch = useLegacyDispatch();
  const office = useLegacySelector(selectOfficeTransactionsState);
  const isCurrentMonth = office.selectedMonthYear.month === getMonthYearFromDate(useToday()).month;
  // Built on each render, even if the list below leaves them out. That is cheap, since unused
  // elements are never mounted. The heading's key "pending" can't clash with the keys of the rows,
  // such as "pending 0".
  const pendingLines = [
    <TransactionHeading heading="Meals in Progress" key="pending" />,
    ...linesOf({
      name: 'pending',
      columns: PENDING_COLUMNS,
      rows: office.pendingTransactions,
      isBusy: office.pendingTransactionBusy,
      hasFailed: office.pendingTransactionFailed,
      emptyText: 'No future meals currently scheduled.',
      // linesOf calls the outer function with the row while it builds the lines. The inner one
      // runs when the row is pressed.
      opener:
        ({ id }) =>
        () =>
          navigate('PendingTransactionDetails', { transactionId: id }),
    }),
  ];
  const pastLines = [
    <TransactionHeading heading="Past Meals" key="past" />,
    ...linesOf({
      name: 'past',
      columns: PAST_COLUMNS,
      rows: office.pastTransactions,
      isBusy: office.pastTransactionBusy,
      hasFailed: office.pastTransactionFailed,
      emptyText: 'This location has no \n transactions for this month.',
      // Undefined leaves the row of an adjustment without a press handler.
      opener: (row) =>
        isAdjustment(row)
          ? undefined
          : () => navigate('OfficeTransactionDetails', { transactionId: row.transactionId }),
    }),
  ];
  // Both tables go into one array, so a single FlatList scrolls them together and can skip the
  // lines far from the screen.
  return (
    <TransactionList
      controls={
        <MonthYearSelector
          select_handler_factory={(month) => void dispatch(setOfficeTransactionsSelectedMonthYear(month))}
          selected_month_year={office.selectedMonthYear}
        />
      }
      lines={isCurrentMonth ? [...pendingLines, ...pastLines] : pastLines}
    />
  );
}

const styles = StyleSheet.create({
  heading: {
    ...textStyles.heading,
    borderBottomColor: colors.lighter_slate,
    borderBottomWidth: 1,
    color: colors.dark_charcoal,
    paddingBottom: 6,
    paddingTop: 20,
  },
});
