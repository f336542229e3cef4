import { ScrollView, View } from 'react-native';

import { DATE_FORMATS } from '@/core/values/dates';
import { cents_to_dollars_display } from '@/core/values/money';
import type { UserTransactionDetail } from '@/dashboard/data/orders/invoicesRecords';
import { openMyTransactionsTransactionDetailModal } from '../state/payments/paymentHistoryOperations';
import { selectMyTransactionsState } from '../state/payments/paymentHistorySlice';
import { useLegacySelector } from '../state/store';
import { type Column, TableHeadings, TableRow } from '../widgets/table';
import { DetailHead, detailStyles, MissingDetail, useOpenedTransaction } from './detailParts';
import { chargeDateText } from './paymentTexts';

const COLUMNS: Column<UserTransactionDetail['lineItems'][number]>[] = [
  // The quantity is at the end of the description, so the text must not be cut off after one line.
  { title: 'Description', flex: 2.5, lines: 3, cell: ({ description }) => description },
  { title: 'Total Charge', align: 'right', cell: ({ totalCharge }) => cents_to_dollars_display(totalCharge) },
];

/** One charge to the user's card, with its lines. */
export function MyTransactionDetails() {
  const transactionId = useOpenedTransaction(openMyTransactionsTransactionDetailModal);
  const detail = useLegacySelector((state) => selectMyTransactionsState(state).transactionDetailModal);
  const { hasFailed, transaction } = detail;
  if (detail.transactionId !== transactionId) return null;
  if (!transaction) return <MissingDetail hasFailed={hasFailed} />;
  return (
    <View style={detailStyles.page}>
      <DetailHead
        date={{ label: 'Charge Date', value: chargeDateText(transaction.chargeDate, DATE_FORMATS.MMDDYY) }}
        subject={{ label: 'Transaction ID', value: transaction.transactionId }}
      />
      <TableHeadings columns={COLUMNS} />
      <ScrollView showsVerticalScrollIndicator={false} tabIndex={0}>
        {transaction.lineItems.map((line, index) => (
          <TableRow columns={COLUMNS} isBand key={index} row={line} />
        ))}
      </ScrollView>
    </View>
  );
}
