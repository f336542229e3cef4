import { StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { NoMealService } from '../NoMealService';

/** Shown to guests whose company has switched guest ordering off. */
export const GuestOrderingDisabled = ({ places }: { places: 'these locations' | 'this location' }) => (
  <NoMealService
    extraContent={<Text style={styles.advice}>Please reach out to your program admin for more details.</Text>}
    message={`Guest users are no longer enabled at ${places}`}
  />
);

const styles = StyleSheet.create({
  advice: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    marginTop: 10,
    textAlign: 'center',
    width: 260,
  },
});
