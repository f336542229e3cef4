import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { hasFailedLoad } from '@/core/http/newestLoad';
import type { LegacyRoutes } from '@/core/navigation/navigation';
import type { TransactionId } from '@/dashboard/data/orders/invoicesRecords';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { useSetUp } from '../focus/useSetUp';
import { selectHeader } from '../state/app/header';
import { selectPaymentHistoryState } from '../state/payments/paymentHistorySlice';
import { type LegacyThunk, useLegacyDispatch, useLegacySelector } from '../state/store';
import { FailureLine } from '../widgets/FailureLine';
import { MARGIN } from '../widgets/spacing';
import { tableStyles } from '../widgets/table';

type Operation = (transactionId: TransactionId) => LegacyThunk<unknown>;

/** Opens the route's transaction before the first paint, and returns its id. `load` runs again while the page is open. */
export function useOpenedTransaction(open: Operation, load = open) {
  const dispatch = useLegacyDispatch();
  const { transactionId } = useRoute<RouteProp<LegacyRoutes, 'MyTransactionDetails'>>().params;
  // What the new company refuses would end the session.
  const isSwitchingCompany = useLegacySelector((state) => selectHeader(state).isSwitchingCompany);
  const hasFailed = useLegacySelector((state) => hasFailedLoad(selectPaymentHistoryState(state).loads));
  useSetUp(useIsFocused() && !isSwitchingCompany, [transactionId], () => dispatch(open(transactionId)), {
    hasFailed,
    reload: () => dispatch(load(transactionId)),
  });
  return transactionId;
}

/** Shown until the transaction has loaded, or when it failed to. */
export function MissingDetail({ hasFailed }: { hasFailed: boolean }) {
  return <View style={[detailStyles.page, styles.middle]}>{hasFailed ? <FailureLine /> : <Loading />}</View>;
}

interface Fact {
  label: string;
  value: ReactNode;
}

/** What a transaction is at the left, and its date at the right. */
export function DetailHead({ date, subject }: { date: Fact; subject: Fact }) {
  return (
    <View style={styles.head}>
      <View style={styles.subject}>
        <Text style={styles.label}>{subject.label}</Text>
        <Text style={styles.value}>{subject.value}</Text>
      </View>
      <View style={styles.date}>
        <Text style={styles.label}>{date.label}</Text>
        <Text style={styles.value}>{date.value}</Text>
      </View>
    </View>
  );
}

export const detailStyles = StyleSheet.create({
  page: { backgroundColor: colors.bgUnshaded, flex: 1, paddingHorizontal: MARGIN },
});

const styles = StyleSheet.create({
  middle: { justifyContent: 'center' },
  head: { columnGap: MARGIN, flexDirection: 'row', paddingBottom: 12, paddingTop: 20 },
  subject: { flex: 1, rowGap: 4 },
  date: { alignItems: 'flex-end', rowGap: 4 },
  label: { ...StyleSheet.flatten(tableStyles.label), fontSize: 11 },
  value: { ...textStyles.title, color: colors.dark_charcoal },
});
