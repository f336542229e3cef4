import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { CARD_GAP, MARGIN } from './spacing';

/** The title above a section's cards. It has no margin, because the page has one. */
export function SectionHeader({ children }: { children: ReactNode }) {
  return (
    <Text accessibilityRole="header" style={styles.section}>
      {children}
    </Text>
  );
}

/** The title at the top of a card, with the card's padding. */
export function CardHeader({ style, children }: { style?: StyleProp<TextStyle>; children: ReactNode }) {
  return (
    <Text accessibilityRole="header" style={[styles.card, style]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  section: { ...textStyles.title, color: colors.dark_charcoal, lineHeight: 25, marginTop: CARD_GAP },
  card: { ...textStyles.label, fontSize: fontSizes.large, lineHeight: 24, padding: MARGIN },
});
