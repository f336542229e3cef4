import { StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, fontFamilies, textStyles } from '@/ui/theme/theme';

interface ShowingItemsPillProps {
  count: number;
  showingCount: number;
  title: string;
}

/** The number of dishes of a kind that match the filters, and their total. */
export const ShowingItemsPill = ({ count, showingCount, title }: ShowingItemsPillProps) => (
  <Text style={styles.showing}>
    {showingCount}
    <Text style={styles.count}>{`/${count}`}</Text> <Text style={styles.title}>{title}</Text>
  </Text>
);

const styles = StyleSheet.create({
  showing: { ...textStyles.captionStrong, lineHeight: 20, paddingHorizontal: 6 },
  count: { color: colors.secondary.s600, fontFamily: fontFamilies.MetricRegular },
  title: { ...textStyles.bold, letterSpacing: 0.5 },
});
