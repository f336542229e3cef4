import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export const CONTROLS_HEIGHT = 60;

/** The row above the tables: one control at each end. */
export const ControlStrip = ({ children }: { children: ReactNode }) => (
  <View style={styles.strip}>{children}</View>
);

const styles = StyleSheet.create({
  strip: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: CONTROLS_HEIGHT,
    paddingHorizontal: 10,
    paddingVertical: 8,
  },
});
