import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { BottomDrawer } from './BottomDrawer';

interface PageDrawerProps {
  isVisible: boolean;
  label: string;
  onClose: () => void;
  children: ReactNode;
}

/** Too tall for the round close button, so its content begins with a `DrawerHeader`. */
export function PageDrawer(drawer: PageDrawerProps) {
  return <BottomDrawer {...drawer} hideCloseButton style={styles.sheet} />;
}

const styles = StyleSheet.create({ sheet: { height: '90%', maxHeight: '90%', minHeight: '90%' } });
