import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { getBackgroundColorForModalContent } from '../../productTypeColors';
import { useQuickRateMealRatingProductType } from '../../quickRateSelectors';

/** The background in the product's colour on which a drawer's list scrolls. */
export function ContentCard({ children }: { children: ReactNode }) {
  const backgroundColor = getBackgroundColorForModalContent(useQuickRateMealRatingProductType());
  return (
    <View style={styles.place}>
      <View style={[styles.card, { backgroundColor }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Keeps what follows at the drawer's end when the list is short.
  place: { flex: 1, padding: 10 },
  card: { borderRadius: 20, flexShrink: 1, overflow: 'hidden' },
});
