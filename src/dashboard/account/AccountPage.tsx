import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ScreenHeader } from '@/ui/surfaces/ScreenHeader';

interface AccountPageProps {
  title: string;
  /** A button at the header's end. */
  action?: ReactNode;
  children: ReactNode;
}

/** A screen that the account menu opens: the back button and a centred title above its content. */
export function AccountPage({ action, children, title }: AccountPageProps) {
  return (
    <View style={styles.page}>
      <ScreenHeader action={action} title={title} />
      {children}
    </View>
  );
}

// Cuts off the upper part of the header's shadow, which would fall on the status bar's white.
const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden' } });
