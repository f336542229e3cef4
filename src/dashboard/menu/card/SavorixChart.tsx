import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import type { SavorixScore } from '@/dashboard/state/records';
import { Text } from '@/ui/Text';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import { GaugeChart } from './GaugeChart';

interface SavorixChartProps {
  chartViewStyle?: StyleProp<ViewStyle>;
  hideLikeCount?: boolean;
  isLargeCard?: boolean;
  item?: { savorix?: Partial<SavorixScore> | null };
  /** Shown instead of an unknown score. */
  naText?: string;
  radius?: number;
  savorixLabelTextStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

export function SavorixChart({
  chartViewStyle,
  hideLikeCount = false,
  isLargeCard = false,
  item,
  naText,
  radius = 56,
  savorixLabelTextStyle,
  style,
}: SavorixChartProps) {
  const { likeCount = 0, score } = item?.savorix ?? {};
  const liked = hideLikeCount ? '' : `, liked by ${likeCount}`;
  return (
    <View
      accessibilityLabel={score ? `Savorix score ${score}${liked}` : 'No Savorix score yet'}
      accessibilityRole="image"
      accessible
      style={[styles.box, { height: radius + 9, width: radius + 8 }, style]}
    >
      <GaugeChart
        centerContent={
          <>
            <Text style={[styles.score, isLargeCard && styles.largeScore]}>{score || naText}</Text>
            <Text style={[styles.label, savorixLabelTextStyle]}>
              {hideLikeCount ? 'Savorix' : `Savorix\n(${likeCount})`}
            </Text>
          </>
        }
        centerContentStyles={chartViewStyle}
        percentage={score ?? 0}
        radius={radius}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 40,
    justifyContent: 'center',
    ...shadows.touch,
  },
  score: { ...textStyles.subtitle, lineHeight: 18 },
  largeScore: { fontSize: fontSizes.xlarge, lineHeight: 20 },
  label: { color: colors.secondary.s700, fontSize: fontSizes.xxxsmall, lineHeight: 9, textAlign: 'center' },
});
