import { StyleSheet, View } from 'react-native';
import Svg, { Rect } from 'react-native-svg';

import { limitNumber } from '@/core/values/numbers';
import { Text } from '../Text';
import { colors, textStyles } from '../theme/theme';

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
  labelWidth?: number;
  /** Draws the full width behind each bar, so that a bar of no width still has its place. */
  hasTracks?: boolean;
  /** A ruler under the bars, which reads from 0 to its end. */
  scale?: ScaleProps;
}

const BAR_GAP = 2;
const BAR_RADIUS = 4;
const LABEL_GAP = 8;

/** One row of bars for each label. It fills the width that it is given, without having to measure it. */
export function HorizontalBarChart({ labels, labelWidth = 72, scale, ...rows }: HorizontalBarChartProps) {
  return (
    <View>
      {labels.map((label, row) => (
        <BarChart {...rows} key={`${row} ${label}`} label={label} labelWidth={labelWidth} row={row} />
      ))}
      {scale && (
        <View style={{ marginLeft: labelWidth + LABEL_GAP }}>
          <Scale {...scale} />
        </View>
      )}
    </View>
  );
}

interface BarChartProps extends Omit<HorizontalBarChartProps, 'labels' | 'scale'> {
  label: string;
  row: number;
}

function BarChart({
  axis,
  barThickness,
  hasTracks,
  label,
  labelWidth,
  row,
  rowHeight,
  series,
}: BarChartProps) {
  const span = axis.max - axis.min;
  const widthOf = (value = 0) => `${span > 0 ? limitNumber((value - axis.min) / span, 0, 1) * 100 : 0}%`;
  const step = barThickness + BAR_GAP;
  return (
    <View
      accessibilityLabel={`${label}: ${series.map(({ name, values }) => `${name} ${values[row] ?? 0}`).join(', ')}`}
      accessibilityRole="image"
      accessible
      style={[styles.row, { height: rowHeight }]}
    >
      <Text numberOfLines={2} style={[textStyles.label, { width: labelWidth }]}>
        {label}
      </Text>
      <View style={styles.bars}>
        {hasTracks &&
          series.map(({ name }, place) => (
            <View key={name} style={[styles.track, { height: barThickness, top: place * step }]} />
          ))}
        <View>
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
    </View>
  );
}

interface ScaleProps {
  scaleEnd: number;
}

/** Hidden from screen readers, which hear each row's values instead. */
function Scale({ scaleEnd }: ScaleProps) {
  return (
    <View aria-hidden>
      <View style={styles.ticks}>
        <View style={styles.line} />
      </View>
      <View style={styles.ends}>
        <Text style={styles.end}>0</Text>
        <Text style={styles.end}>{scaleEnd}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: LABEL_GAP, flexDirection: 'row' },
  bars: { flex: 1 },
  track: {
    backgroundColor: colors.background.b100,
    borderRadius: BAR_RADIUS,
    left: 0,
    position: 'absolute',
    right: 0,
  },
  ticks: {
    borderColor: colors.secondary.s300,
    borderLeftWidth: 1,
    borderRightWidth: 1,
    height: 10,
    justifyContent: 'center',
    marginTop: 4,
  },
  line: { backgroundColor: colors.secondary.s300, height: 1 },
  ends: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 2 },
  end: { ...textStyles.caption, color: colors.secondary.s600 },
});
