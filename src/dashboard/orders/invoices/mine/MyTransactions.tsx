import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { FlatList, StyleSheet } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { EmptyState } from '@/ui/pages/EmptyState';
import { LoadFailure } from '@/ui/pages/LoadFailure';
import { Loading } from '@/ui/surfaces/Loading';
import { PullToRefresh } from '@/ui/surfaces/PullToRefresh';
import { colors, textStyles } from '@/ui/theme/theme';
import { ControlStrip } from '../../ControlStrip';
import { MonthPicker } from '../../MonthPicker';
import { MyTransactionDetailModal } from './MyTransactionDetailModal';
import { Transaction, TransactionTableHeader } from './Transaction';
import { useMyTransactionsState } from './useMyTransactionsState';

/** One month's charges to the user's card. */
export function MyTransactions() {
  const state = useMyTransactionsState();
  return (
    <>
      <ControlStrip>
        <MonthPicker onChange={state.selectMonthYear} selected={state.selectedMonthYear} />
        <OvButton
          height={44}
          label="Billing Info"
          labelStyle={styles.billingLabel}
          onClick={state.openBillingInfo}
          style={styles.billing}
        >
          <CaretRightIcon color={colors.primary.p500} size={12} weight="bold" />
        </OvButton>
      </ControlStrip>
      <Charges {...state} />
      <MyTransactionDetailModal />
    </>
  );
}

function Charges({
  areThereTransactions,
  busy,
  hasFailed,
  openTransaction,
  refreshData,
  transactions,
}: ReturnType<typeof useMyTransactionsState>) {
  if (busy) return <Loading />;
  if (hasFailed) return <LoadFailure onRefresh={refreshData} />;
  if (!areThereTransactions) {
    return <EmptyState illustration="billing" sentence="You don't have transactions for this month." />;
  }
  return (
    <FlatList
      contentContainerStyle={styles.table}
      data={transactions}
      keyExtractor={({ transactionId }) => String(transactionId)}
      ListHeaderComponent={TransactionTableHeader}
      refreshControl={<PullToRefresh onRefresh={refreshData} />}
      renderItem={({ index, item }) => (
        <Transaction
          isLastRow={index === transactions.length - 1}
          onOpen={openTransaction}
          transaction={item}
        />
      )}
      showsVerticalScrollIndicator={false}
    />
  );
}

const styles = StyleSheet.create({
  billing: { columnGap: 4, flexDirection: 'row', paddingHorizontal: 6 },
  billingLabel: { ...textStyles.strong, color: colors.primary.p700 },
  table: { flexGrow: 1, paddingBottom: 80, paddingHorizontal: 10 },
});
