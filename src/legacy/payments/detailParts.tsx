/*
 * Holds what the details pages of transactions share. A page first calls the hook, which opens the
 * route's transaction in the store, and compares the returned id with the one stored there. It
 * then draws MissingDetail while there is nothing to show, or its content below DetailHead.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { type ReactNode, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import type { TransactionId } from '@/dashboard/data/orders/invoicesRecords';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { type LegacyThunk, useLegacyDispatch } from '../state/store';
import { FailureLine } from '../widgets/FailureLine';
import { MARGIN } from '../widgets/spacing';
import { tableStyles } from '../widgets/table';

/** Opens the route's transaction before the first paint, and returns its id. */
export function useOpenedTransaction(open: (transactionId: TransactionId) => LegacyThunk<unknown>) {
  const dispatch = useLegacyDispatch();
  // Typed as one route, but used by other details pages too. They must be opened with a parameter
  // of the same name.
  const { transactionId } = useRoute<RouteProp<LegacyRoutes, 'MyTransactionDetails'>>().params;
  // The function passed as open must stay the same between renders, as one defined at module level
  // does. An inline function would be a new dependency each time and dispatch again after each
  // render.
  useLayoutEffect(() => {
    dispatch(open(transactionId));
  }, [dispatch, open, transactionId]);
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

/** The transaction's subject on the left, and its date on the right. */
export function DetailHead({ date, subject }: { date: Fact; subject: Fact }) {
  // The subject takes the width that the date leaves, so a long name wraps instead of pushing the
  // date out.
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

/**
 * The table's label style is flattened into a plain object so that it can be spread, and the font
 * size after it overrides the table's.
 */
const styles = StyleSheet.create({
  middle: { justifyContent: 'center' },
  head: { columnGap: MARGIN, flexDirection: 'row', paddingBottom: 12, paddingTop: 20 },
  subject: { flex: 1, rowGap: 4 },
  date: { alignItems: 'flex-end', rowGap: 4 },
  label: { ...StyleSheet.flatten(tableStyles.label), fontSize: 11 },
  value: { ...textStyles.title, color: colors.dark_charcoal },
});
