import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { getBackgroundColorForModalContent } from '../../productTypeColors';
import { useQuickRateMealRatingProductType } from '../../quickRateSelectors';

/** The ground in the product's colour on which a drawer's list scrolls. */
export function ContentCard({ children }: { children: ReactNode }) {
  const backgroundColor = getBackgroundColorForModalContent(useQuickRateMealRatingProductType());
  return <View style={[styles.card, { backgroundColor }]}>{children}</View>;
}

const styles = StyleSheet.create({ card: { borderRadius: 20, flex: 1, margin: 10, overflow: 'hidden' } });
