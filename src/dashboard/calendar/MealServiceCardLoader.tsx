import { StyleSheet, View } from 'react-native';

import { Shimmer } from '../../ui/Shimmer';
import { colors, shadows } from '../../ui/theme';

/** A meal service's card before it is there. */
export function MealServiceCardLoader() {
  return (
    <View accessibilityLabel="Loading the menus" accessibilityRole="progressbar" style={styles.card}>
      <Shimmer style={{ height: 100 }} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    height: 450,
    margin: 10,
    marginTop: 24,
    ...shadows.rest,
  },
});
