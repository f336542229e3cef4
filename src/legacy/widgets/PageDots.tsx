import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { colors } from '@/ui/theme/legacyTheme';

interface PageDotsProps {
  /** Counted from 0. */
  current: number;
  size: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * This many dots fit on one line of the narrowest phone. If there are more pages, only the dots around the current one
 * are shown.
 */
const MAX_DOTS = 15;

/** One dot for each page; the current one is red. */
export function PageDots({ current, size, style }: PageDotsProps) {
  const count = Math.min(size, MAX_DOTS);
  const first = Math.max(0, Math.min(current - Math.floor(count / 2), size - count));
  const pages = Array.from({ length: count }, (_, index) => first + index);
  const hidesMore = (page: number) =>
    page > 0 && page < size - 1 && (page === first || page === pages.at(-1));
  return (
    <View
      accessibilityLabel={`Page ${current + 1} of ${size}`}
      accessibilityRole="image"
      accessible
      style={[styles.dots, style]}
    >
      {pages.map((page) => (
        <View
          key={page}
          style={[styles.dot, page === current && styles.currentDot, hidesMore(page) && styles.smallDot]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', gap: 6, justifyContent: 'center' },
  dot: { backgroundColor: colors.light_slate, borderRadius: 5, height: 10, width: 10 },
  smallDot: { transform: [{ scale: 0.5 }] },
  currentDot: { backgroundColor: colors.brand_base },
});
