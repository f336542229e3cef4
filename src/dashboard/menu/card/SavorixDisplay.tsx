import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import type { SavorixScore } from '@/dashboard/state/records';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

interface SavorixDisplayProps {
  containerStyle?: StyleProp<ViewStyle>;
  isMealDetails?: boolean;
  likeCountStyle?: StyleProp<TextStyle>;
  savorix: Partial<SavorixScore>;
  savorixLabelStyle?: StyleProp<TextStyle>;
  scoreStyle?: StyleProp<TextStyle>;
  showLikes?: boolean;
  /** Style of all texts. */
  style?: StyleProp<TextStyle>;
}

/** The score as one line of text. */
export const SavorixDisplay = ({
  containerStyle,
  isMealDetails = false,
  likeCountStyle,
  savorix,
  savorixLabelStyle,
  scoreStyle,
  showLikes = true,
  style,
}: SavorixDisplayProps) => (
  <View style={[styles.row, containerStyle]}>
    <Text style={[styles.text, isMealDetails && styles.strong, style, savorixLabelStyle]}>Savorix</Text>
    <Text style={[styles.text, styles.strong, styles.score, style, scoreStyle]}>{savorix.score}</Text>
    {showLikes && <Text style={[styles.likes, style, likeCountStyle]}>({savorix.likeCount ?? 0})</Text>}
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  text: { fontSize: isNormalScreen ? fontSizes.default : fontSizes.xsmall },
  strong: textStyles.strong,
  score: { color: colors.success.s100 },
  likes: { ...textStyles.caption, color: colors.secondary.s600 },
});
