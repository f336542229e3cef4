import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { colors } from '../theme/theme';

/** The older generation's white panel, which fills the available space. */
export function Card({ children }: { children?: ReactNode }) {
  return <View style={styles.card}>{children}</View>;
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    boxShadow: '1px 3px 10px rgba(0, 0, 0, 0.05)',
    flex: 1,
    marginHorizontal: 15,
    marginVertical: 10,
  },
});
