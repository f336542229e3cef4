import { ScrollView, StyleSheet, View } from 'react-native';

import { closeMyTransactionsTransactionDetailModal } from '@/dashboard/data/orders/invoicesOperations';
import type { UserTransactionDetail } from '@/dashboard/data/orders/invoicesRecords';
import { selectMyTransactionsModalDetailsState } from '@/dashboard/data/orders/invoicesSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { centsToDollarsDisplay } from '@/ui/money';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { InfoBox } from '../table/InfoBox';
import { tableStyles } from '../table/tableStyles';
import { TransactionRow, TransactionRowCell } from '../table/TransactionRow';
import { ColumnHeader, TableHeader, TransactionTable } from '../table/TransactionTable';
import { formatChargeDate, parseLineDescription } from './invoiceTexts';

/** One charge to the user's card with all its lines. */
export function MyTransactionDetailModal() {
  const dispatch = useV3Dispatch();
  const { busy, transaction, visible } = useV3Selector(selectMyTransactionsModalDetailsState);
  return (
    <BottomDrawer
      height={350}
      isVisible={visible}
      onClose={() => dispatch(closeMyTransactionsTransactionDetailModal())}
      style={styles.drawer}
      title="Invoice Details"
    >
      {busy || !transaction ? <Loading /> : <Invoice {...transaction} />}
    </BottomDrawer>
  );
}

function Invoice({ chargeDate, lineItems, transactionId }: UserTransactionDetail) {
  return (
    <ScrollView
      bounces={false}
      contentContainerStyle={styles.invoice}
      showsVerticalScrollIndicator={false}
      tabIndex={0}
    >
      <View style={styles.facts}>
        <InfoBox label="INVOICE ID" value={transactionId} width="48%" />
        <InfoBox label="CHARGED DATE" value={formatChargeDate(chargeDate)} width="48%" />
      </View>
      <TransactionTable>
        <TableHeader>
          <ColumnHeader columnName="DESCRIPTION" style={styles.description} />
          <ColumnHeader
            columnHeaderTextStyle={tableStyles.right}
            columnName="TOTAL CHARGE"
            style={styles.total}
          />
        </TableHeader>
        {lineItems.map((lineItem, index) => (
          <MyTransactionRow
            isLastRow={index === lineItems.length - 1}
            key={`${lineItem.mealId} ${index}`}
            lineItem={lineItem}
          />
        ))}
      </TransactionTable>
    </ScrollView>
  );
}

interface MyTransactionRowProps {
  isLastRow: boolean;
  lineItem: UserTransactionDetail['lineItems'][number];
}

/** A description of an unexpected form is shown whole: an invoice must not hide what was charged. */
function MyTransactionRow({ isLastRow, lineItem: { description, totalCharge } }: MyTransactionRowProps) {
  const parts = parseLineDescription(description);
  return (
    <TransactionRow isLastRow={isLastRow}>
      <TransactionRowCell style={styles.description}>
        {parts ? (
          <>
            <Text style={textStyles.heading}>{parts.mealType}</Text>
            <Text numberOfLines={2} style={tableStyles.plain}>
              <Text style={textStyles.strong}>{parts.quantity}</Text> {parts.itemName}
            </Text>
          </>
        ) : (
          <Text style={tableStyles.plain}>{description}</Text>
        )}
      </TransactionRowCell>
      <TransactionRowCell style={styles.total}>
        <Text style={[textStyles.heading, tableStyles.right]}>{centsToDollarsDisplay(totalCharge)}</Text>
      </TransactionRowCell>
    </TransactionRow>
  );
}

const styles = StyleSheet.create({
  drawer: { maxHeight: 500 },
  invoice: { paddingVertical: 20 },
  facts: { flexDirection: 'row', justifyContent: 'space-between', paddingBottom: 4, paddingHorizontal: 10 },
  description: { width: '70%' },
  total: { width: '30%' },
});
