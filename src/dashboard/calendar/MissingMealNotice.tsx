import { StyleSheet } from 'react-native';

import { Banner, Banner_types } from '@/ui/surfaces/Banner';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';

/** Stands above the meals that could be read, or in place of them: the day must not seem to have none. */
export const MissingMealNotice = () => (
  <Banner style={styles.banner} variant={Banner_types.warning}>
    <Text style={styles.text}>A meal could not be loaded. We have informed our team.</Text>
  </Banner>
);

const styles = StyleSheet.create({
  banner: { backgroundColor: colors.warning.w10, marginBottom: 15, marginHorizontal: 10 },
  text: { lineHeight: 18 },
});
