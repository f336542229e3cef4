import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

/** The scrolling page that holds the cards. */
export const CardColumn = ({ children }: { children: ReactNode }) => (
  <ScrollView
    bounces={false}
    contentContainerStyle={styles.cards}
    nestedScrollEnabled
    showsVerticalScrollIndicator={false}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({ cards: { paddingBottom: 14, paddingTop: 6 } });
