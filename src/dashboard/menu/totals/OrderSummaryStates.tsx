import { StyleSheet, View } from 'react-native';

import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** What stands in the place of a summary whose figures aren't known. */

export const OrderSummaryLoading = () => (
  <View style={styles.loading}>
    <Loading size="small" />
  </View>
);

export const OrderSummaryFailure = () => (
  <Text accessibilityRole="alert" style={styles.failure}>
    The summary of your orders could not be loaded.
  </Text>
);

const styles = StyleSheet.create({
  loading: { height: 120 },
  failure: {
    ...textStyles.paragraph,
    alignSelf: 'center',
    color: colors.secondary.s700,
    maxWidth: 220,
    paddingTop: 48,
    textAlign: 'center',
  },
});
