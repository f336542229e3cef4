import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { CreditCardIcon } from 'phosphor-react-native/src/icons/CreditCard';
import { StyleSheet, TouchableOpacity } from 'react-native';

import { USER_TRANSACTION_STATUS_TEXT } from '@/core/enums';
import { navigate } from '@/core/navigation/navigation';
import { cents_to_dollars_display } from '@/core/values/money';
import type { UserTransaction } from '@/dashboard/data/orders/invoicesRecords';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { setMyTransactionsSelectedMonthYear } from '../state/payments/paymentHistoryOperations';
import { selectMyTransactionsState } from '../state/payments/paymentHistorySlice';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import type { Column } from '../widgets/table';
import { MonthYearSelector } from './MonthYearSelector';
import { chargeDateText } from './paymentTexts';
import { linesOf, TransactionList } from './TransactionList';

const COLUMNS: Column<UserTransaction>[] = [
  // Long ids may differ only at their ends.
  { title: 'Transaction ID', flex: 1.25, lines: 3, cell: ({ transactionId }) => transactionId },
  { title: 'Charge Date', flex: 1.05, cell: ({ chargeDate }) => chargeDateText(chargeDate) },
  {
    title: 'Total Charge',
    flex: 1.1,
    align: 'right',
    cell: ({ amount }) => cents_to_dollars_display(amount),
  },
  { title: 'Status', flex: 0.7, align: 'right', cell: ({ status }) => USER_TRANSACTION_STATUS_TEXT[status] },
];

/** The charges to the user's card in one month. */
export function MyTransactions() {
  const dispatch = useLegacyDispatch();
  const { busy, hasFailed, selectedMonthYear, transactions } = useLegacySelector(selectMyTransactionsState);
  return (
    <TransactionList
      controls={
        <>
          <MonthYearSelector
            select_handler_factory={(month) => void dispatch(setMyTransactionsSelectedMonthYear(month))}
            selected_month_year={selectedMonthYear}
          />
          <TouchableOpacity
            accessibilityRole="button"
            onPress={() => navigate('MyAccount')}
            style={styles.link}
          >
            <CreditCardIcon color={colors.brand_base_dark} size={20} />
            <Text style={styles.linkText}>Billing info</Text>
            <CaretRightIcon color={colors.brand_base_dark} size={12} weight="bold" />
          </TouchableOpacity>
        </>
      }
      lines={linesOf({
        name: 'charges',
        columns: COLUMNS,
        rows: transactions,
        isBusy: busy,
        hasFailed,
        emptyText: 'You don’t have transactions\n for this month.',
        opener:
          ({ transactionId }) =>
          () =>
            navigate('MyTransactionDetails', { transactionId }),
      })}
    />
  );
}

const styles = StyleSheet.create({
  link: { alignItems: 'center', columnGap: 4, flexDirection: 'row', minHeight: 44 },
  linkText: { ...textStyles.strong, color: colors.brand_base_dark },
});
