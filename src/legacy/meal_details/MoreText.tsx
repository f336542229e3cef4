import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

/** A text that is cut to a number of lines until the user asks for more. */
export function MoreText({ children, numberOfLines }: { children: string; numberOfLines: number }) {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <View style={styles.row}>
      <Text numberOfLines={isExpanded ? undefined : numberOfLines} style={styles.text}>
        {children}
      </Text>
      <TouchableOpacity
        accessibilityRole="button"
        aria-expanded={isExpanded}
        onPress={() => setIsExpanded(!isExpanded)}
        style={styles.toggle}
      >
        <Text style={styles.link}>{isExpanded ? 'less' : 'more'}</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'flex-end',
    alignSelf: 'stretch',
    flexDirection: 'row',
    justifyContent: 'center',
    paddingLeft: 16,
    paddingRight: 12,
  },
  text: { color: colors.medium_slate, flexShrink: 1, lineHeight: 20, marginVertical: 12 },
  toggle: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  link: { ...textStyles.label, lineHeight: 20, textDecorationLine: 'underline' },
});
