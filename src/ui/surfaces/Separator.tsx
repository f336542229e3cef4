import { StyleSheet, View } from 'react-native';

import { colors } from '../theme/theme';

export const Separator = () => <View style={styles.line} />;

export const DashedSeparator = () => (
  <View style={styles.clip}>
    <View style={styles.dashes} />
  </View>
);

const styles = StyleSheet.create({
  line: { backgroundColor: colors.secondary.s200, height: 1 },
  // Phones can only dash a whole border, so three of its sides are clipped.
  clip: { height: 1, marginHorizontal: 20, marginTop: 16, overflow: 'hidden' },
  dashes: {
    borderColor: colors.secondary.s300,
    borderStyle: 'dashed',
    borderWidth: 1,
    height: 3,
    margin: -1,
    marginTop: 0,
  },
});
