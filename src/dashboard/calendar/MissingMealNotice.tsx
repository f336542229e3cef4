import { StyleSheet } from 'react-native';

import { Banner, Banner_types } from '@/ui/surfaces/Banner';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';

/** Shown when a meal's record can't be read. Without this notice the day could seem to have no meals. */
export const MissingMealNotice = () => (
  <Banner style={styles.banner} variant={Banner_types.warning}>
    <Text style={styles.text}>A meal could not be loaded. We have informed our team.</Text>
  </Banner>
);

const styles = StyleSheet.create({
  banner: { backgroundColor: colors.warning.w10, marginBottom: 15, marginHorizontal: 10 },
  text: { lineHeight: 18 },
});
