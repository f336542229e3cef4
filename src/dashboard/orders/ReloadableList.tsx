import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Loading } from '@/ui/surfaces/Loading';

interface ReloadableListProps {
  children: ReactNode;
  isLoading: boolean;
}

/** Shows a spinner in place of the list during a load. The list stays mounted, so that it keeps its scroll position. */
export const ReloadableList = ({ children, isLoading }: ReloadableListProps) => (
  <View style={styles.page}>
    <View aria-hidden={isLoading} style={[styles.page, isLoading && styles.hidden]}>
      {children}
    </View>
    {isLoading && (
      <View style={StyleSheet.absoluteFill}>
        <Loading />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 }, hidden: { opacity: 0, pointerEvents: 'none' } });
