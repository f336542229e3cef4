import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { BottomDrawer } from './BottomDrawer';

/** A drawer that is nearly as tall as the screen, for what could be a page of its own. */
export function PageDrawer(drawer: ComponentProps<typeof BottomDrawer>) {
  return <BottomDrawer {...drawer} style={styles.sheet} />;
}

const styles = StyleSheet.create({ sheet: { height: '90%', maxHeight: '90%', minHeight: '90%' } });
