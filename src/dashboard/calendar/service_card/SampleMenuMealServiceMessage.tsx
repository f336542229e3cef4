import { Pressable, StyleSheet } from 'react-native';

import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** Explains that sample menus can't be ordered. The whole text is the link, because one word is too small to tap. */
export function SampleMenuMealServiceMessage({
  handleViewFullMenuClick,
}: {
  handleViewFullMenuClick: () => void;
}) {
  return (
    <Pressable accessibilityRole="link" onPress={handleViewFullMenuClick} style={styles.message}>
      <Illustration name="nothingFound" />
      <Text style={styles.text}>
        {'You have sample menus for \n'}
        <Text style={styles.link}>review</Text>
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', paddingVertical: 24 },
  text: { ...textStyles.subtitle, lineHeight: 24, marginTop: 15, textAlign: 'center' },
  link: { color: colors.primary.p700, textDecorationLine: 'underline' },
});
