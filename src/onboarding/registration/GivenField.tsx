import { StyleSheet, View } from 'react-native';

import { fieldStyles } from '@/ui/fields/fieldStyles';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** A value that the account has, or will have, and that the user can't change. */
export const GivenField = ({ label, text }: { label: string; text: string }) => (
  <View accessible style={[fieldStyles.box, fieldStyles.boxWithLabel, styles.box]}>
    <Text style={fieldStyles.label}>{label}</Text>
    <Text numberOfLines={1} style={textStyles.lead}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  box: {
    backgroundColor: colors.secondary.s100,
    borderWidth: 0,
    justifyContent: 'center',
    marginTop: 16,
    paddingHorizontal: 16,
  },
});
