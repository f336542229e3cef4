import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';

/** The space beside a card, and between its edge and its content. */
export const CARD_INSET = 15;

/** For controls that need their width as a number. */
export const useCardContentWidth = () => Math.floor(useWindowDimensions().width - 4 * CARD_INSET);

/** On the smallest phones some texts need a smaller size to stay on their line. */
export const useIsCardNarrow = () => useCardContentWidth() < 300;

interface SimpleCardProps {
  title?: string;
  titleHorizontalPadding?: number;
  paddingHorizontal?: number;
  paddingBottom?: number;
  children: ReactNode;
}

export function SimpleCard({
  title,
  titleHorizontalPadding = 0,
  paddingHorizontal = CARD_INSET,
  paddingBottom = 10,
  children,
}: SimpleCardProps) {
  return (
    <View style={[styles.card, { paddingBottom, paddingHorizontal }]}>
      {title !== undefined && (
        <Text
          accessibilityRole="header"
          style={[styles.title, { paddingHorizontal: titleHorizontalPadding }]}
        >
          {title}
        </Text>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 15,
    marginHorizontal: CARD_INSET,
    marginVertical: 10,
    paddingTop: 10,
    ...shadows.rest,
  },
  title: { ...textStyles.subtitle, lineHeight: 23, marginVertical: 10 },
});
