import { StyleSheet, View } from 'react-native';

import { limitNumber } from '@/core/values/numbers';
import { Text } from '@/ui/Text';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import { useIsCardNarrow } from '../widgets/SimpleCard';

interface ProfileBuilderCompletionBarProps {
  title: string;
  /** Undefined until it has loaded. */
  percent: number | undefined;
}

export function ProfileBuilderCompletionBar({ title, percent }: ProfileBuilderCompletionBarProps) {
  const fontSize = useIsCardNarrow() ? fontSizes.xsmallMid : fontSizes.xsmall;
  return (
    <View accessible style={styles.pill}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.title, { fontSize }]}>
          {title}
        </Text>
        <Text style={styles.percent}>{percent === undefined ? 'N/A' : `${percent}%`}</Text>
      </View>
      <View style={styles.track}>
        <View style={[styles.bar, { width: `${limitNumber(percent ?? 0, 0, 100)}%` }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    backgroundColor: colors.background.b0,
    borderRadius: 20,
    height: 40,
    justifyContent: 'center',
    marginVertical: 6,
    paddingBottom: 2,
    paddingHorizontal: 16,
    rowGap: 3,
    ...shadows.touch,
  },
  texts: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  title: { ...textStyles.label, color: colors.secondary.s700, flex: 1 },
  percent: { ...textStyles.strong, lineHeight: 18 },
  track: { backgroundColor: colors.secondary.s200, borderRadius: 2, height: 4 },
  bar: { backgroundColor: colors.barBackground.green, borderRadius: 2, height: 4 },
});
