import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { INVOICE_TYPE_ENUM } from '@/dashboard/data/orders/invoicesSlice';
import { ToggleSwitch } from '@/ui/fields/ToggleSwitch';
import { colors } from '@/ui/theme/theme';
import { MyTransactions } from './mine/MyTransactions';
import { OfficeTransactions } from './office/OfficeTransactions';
import { useInvoiceState } from './useInvoiceState';

const { myTransactions, officeTransactions } = INVOICE_TYPE_ENUM;

const INVOICE_TYPES = [
  { id: myTransactions, label: 'My Invoices' },
  { id: officeTransactions, label: 'Office Invoices' },
];

/** The charges to the user's card and, for an administrator, to the offices. */
export function InvoicesForOrders() {
  const { activeInvoiceType, setActiveInvoiceType, showInvoicesTypeSwitch } = useInvoiceState();
  const isMine = activeInvoiceType === myTransactions;
  const switchWidth = useWindowDimensions().width - 20;
  const optionWidth = Math.floor(switchWidth / 2);
  return (
    <View style={styles.page}>
      {showInvoicesTypeSwitch && (
        <View style={styles.switchStrip}>
          <ToggleSwitch
            backgroundColor={colors.secondary.s200}
            hasIcons={false}
            inactiveToggleOptionWidth={optionWidth}
            selectedItem={activeInvoiceType}
            switchItemsData={INVOICE_TYPES}
            toggleSwitch={() => setActiveInvoiceType(isMine ? officeTransactions : myTransactions)}
            toggleWidth={optionWidth}
            width={switchWidth}
          />
        </View>
      )}
      {isMine ? <MyTransactions /> : <OfficeTransactions />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  switchStrip: { alignItems: 'center', height: 60, justifyContent: 'flex-end', paddingBottom: 2 },
});
