import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, fontFamilies, textStyles } from '@/ui/theme/theme';

interface ShowingItemsPillProps {
  count: number;
  showingCount: number;
  title: string;
}

/** The number of dishes of a kind that match the filters, and their total. */
export const ShowingItemsPill = ({ count, showingCount, title }: ShowingItemsPillProps) => (
  <View style={styles.pill}>
    <Text style={styles.showing}>
      {showingCount}
      <Text style={styles.count}>/{count}</Text> <Text style={styles.title}>{title}</Text>
    </Text>
  </View>
);

const styles = StyleSheet.create({
  pill: {
    backgroundColor: colors.background.b0,
    borderRadius: 10,
    height: 20,
    justifyContent: 'center',
    paddingHorizontal: 6,
  },
  showing: textStyles.captionStrong,
  count: { color: colors.secondary.s600, fontFamily: fontFamilies.MetricRegular },
  title: { ...textStyles.bold, letterSpacing: 0.5 },
});
