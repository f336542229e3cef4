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
      <ScreenHeader
        borderBottomLeftRadius={20}
        borderBottomRightRadius={20}
        hasBackButton
        height={86}
        paddingBottom={0}
        title={title}
        titleTextAlign="center"
      >
        {action}
      </ScreenHeader>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
