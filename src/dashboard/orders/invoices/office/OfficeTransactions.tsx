import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { PullToRefresh } from '@/ui/surfaces/PullToRefresh';
import { actuatedNormalize } from '@/ui/theme/sizing';
import { ControlStrip } from '../../ControlStrip';
import { MonthPicker } from '../../MonthPicker';
import { CompanyLocationSelector } from './CompanyLocationSelector';
import { PastTransactions } from './PastTransactions';
import { PendingTransactionDetailModal } from './PendingTransactionDetailModal';
import { PendingTransactions } from './PendingTransactions';
import { useOfficeTransactionState } from './useOfficeTransactionState';

const PICKER_WIDTH = 170;
const TABLE_HEIGHT = 400;
/** On a short screen this much of the page stays free, so that the second table's title shows that there is one. */
const FREE_HEIGHT = 60;

/** What one office's meals cost in one month, and the meals that are still to be charged. */
export function OfficeTransactions() {
  const state = useOfficeTransactionState();
  const [pageHeight, setPageHeight] = useState(TABLE_HEIGHT + FREE_HEIGHT);
  // "Past Meals" has the page to itself in an earlier month.
  const maxHeight = state.isCurrentMonth ? Math.min(TABLE_HEIGHT, pageHeight - FREE_HEIGHT) : pageHeight - 20;
  return (
    <>
      <ControlStrip>
        <MonthPicker
          onChange={state.selectMonthYear}
          selected={state.selectedMonthYear}
          width={PICKER_WIDTH}
        />
        <CompanyLocationSelector selectedItemButtonWidth={actuatedNormalize(PICKER_WIDTH)} />
      </ControlStrip>
      {state.showTransactions && (
        <ScrollView
          contentContainerStyle={styles.page}
          // A page that another screen covers may report no height.
          onLayout={({ nativeEvent }) => setPageHeight(nativeEvent.layout.height || pageHeight)}
          refreshControl={<PullToRefresh onRefresh={state.refreshData} />}
          showsVerticalScrollIndicator={false}
        >
          <View style={styles.tables}>
            {state.isCurrentMonth && (
              <PendingTransactions
                hasFailed={state.hasPendingFailed}
                isBusy={state.pendingTransactionBusy}
                maxHeight={maxHeight}
                meals={state.pendingTransactions}
                onOpen={state.handleOpenPendingTransactionModal}
                onRefresh={state.refreshData}
              />
            )}
            <PastTransactions
              hasFailed={state.hasPastFailed}
              isBusy={state.pastTransactionBusy}
              maxHeight={maxHeight}
              onRefresh={state.refreshData}
              transactions={state.pastTransactions}
            />
          </View>
        </ScrollView>
      )}
      <PendingTransactionDetailModal />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  // On the page's content itself, the negative margin would let phones scroll a short page.
  tables: { marginTop: -10, paddingBottom: 10 },
});
