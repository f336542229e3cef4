import { StyleSheet, View } from 'react-native';

import { colors } from './theme';

export const Separator = () => <View style={styles.line} />;

export const DashedSeparator = () => (
  <View style={styles.clip}>
    <View style={styles.dashes} />
  </View>
);

const styles = StyleSheet.create({
  line: { backgroundColor: colors.secondary.s200, height: 1 },
  // Only a whole border can be dashed on phones: three of its sides are cut off.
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
