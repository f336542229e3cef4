import { StyleSheet, View } from 'react-native';

import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** Explains that sample menus can't be ordered. */
export function SampleMenuMealServiceMessage({
  handleViewFullMenuClick,
}: {
  handleViewFullMenuClick: () => void;
}) {
  return (
    <View style={styles.message}>
      <Illustration name="nothingFound" />
      <Text style={styles.text}>
        {'You have sample menus for \n'}
        <Text accessibilityRole="link" onPress={handleViewFullMenuClick} style={styles.link}>
          review
        </Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', paddingVertical: 24 },
  text: { ...textStyles.subtitle, lineHeight: 24, marginTop: 15, textAlign: 'center' },
  link: { color: colors.primary.p700, textDecorationLine: 'underline' },
});
