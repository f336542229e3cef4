import { StyleSheet, View } from 'react-native';
import Svg, { Rect } from 'react-native-svg';

import { limitNumber } from '@/core/values/numbers';
import { Text } from '../Text';
import { textStyles } from '../theme/theme';

interface Series {
  /** Said by a screen reader before each value. */
  name: string;
  color: string;
  /** One for each label. */
  values: number[];
}

interface HorizontalBarChartProps {
  labels: string[];
  /** The bars of a second series lie under those of the first. */
  series: [Series] | [Series, Series];
  /** The values at which a bar has no width and the full width. */
  axis: { min: number; max: number };
  barThickness: number;
  /** The height of one label with its bars and the space around them. */
  rowHeight: number;
}

const BAR_GAP = 2;
const BAR_RADIUS = 4;

/** One row of bars for each label. It fills the width that it is given, without having to measure it. */
export function HorizontalBarChart({
  labels,
  series,
  axis,
  barThickness,
  rowHeight,
}: HorizontalBarChartProps) {
  const span = axis.max - axis.min;
  const widthOf = (value = 0) => `${span > 0 ? limitNumber((value - axis.min) / span, 0, 1) * 100 : 0}%`;
  const step = barThickness + BAR_GAP;
  return (
    <View>
      {labels.map((label, row) => (
        <View
          accessibilityLabel={`${label}: ${series.map(({ name, values }) => `${name} ${values[row] ?? 0}`).join(', ')}`}
          accessible
          key={`${row} ${label}`}
          accessibilityRole="image"
          style={[styles.row, { height: rowHeight }]}
        >
          <Text numberOfLines={2} style={styles.label}>
            {label}
          </Text>
          <View style={styles.bars}>
            <Svg height={series.length * step - BAR_GAP} width="100%">
              {series.map(({ color, name, values }, place) => (
                <Rect
                  fill={color}
                  height={barThickness}
                  key={name}
                  rx={BAR_RADIUS}
                  width={widthOf(values[row])}
                  y={place * step}
                />
              ))}
            </Svg>
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  label: { ...textStyles.label, width: 72 },
  bars: { flex: 1 },
});
