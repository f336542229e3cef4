import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Separator } from '@/ui/surfaces/Separator';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface OrderSummaryPanelProps {
  children: ReactNode;
  /** Stays visible below the scrolling summary. */
  footer: ReactNode;
  isExpanded: boolean;
  onClose: () => void;
}

/** The sheet that opens from the totals at a page's lower edge. */
export function OrderSummaryPanel({ children, footer, isExpanded, onClose }: OrderSummaryPanelProps) {
  return (
    <BottomDrawer
      height="90%"
      hideCloseButton
      isVisible={isExpanded}
      label="Order summary"
      onClose={onClose}
      style={styles.sheet}
    >
      <View style={styles.header}>
        <OvButton accessibilityLabel="Close the summary" height={24} onClick={onClose} width={44}>
          <CaretDownIcon color={colors.secondary.s900} size={22} />
        </OvButton>
        <Text accessibilityRole="header" style={styles.title}>
          Order Summary
        </Text>
      </View>
      <Separator />
      <ScrollView
        contentContainerStyle={styles.summary}
        showsVerticalScrollIndicator={false}
        style={styles.scroller}
      >
        {children}
      </ScrollView>
      {footer}
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  sheet: { maxHeight: '90%' },
  header: { alignItems: 'center', paddingBottom: 16, paddingTop: 10, rowGap: 6 },
  title: textStyles.title,
  scroller: { flex: 1 },
  summary: { paddingBottom: 24 },
});
