import { Fragment, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Svg, { Circle, Line, Path } from 'react-native-svg';

import { formatDateWithTimezone } from '@/core/values/dates';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { shadows, textStyles } from '@/ui/theme/theme';
import { type Point, smoothPath } from './smoothPath';

/** `x` is an instant in milliseconds, shown as its day in UTC; `y` runs from 0 to 100. */
export interface TrendPoint extends Point {
  /** What a tap on the point shows. */
  figures: string;
}

export interface TrendSeries {
  name: string;
  color: string;
  isDashed?: boolean;
  /** Oldest first. */
  points: TrendPoint[];
}

const HEIGHT = 170;
/** The width of the labels on the left. */
const LEFT = 32;
/** Space at the edges, so that lines and points aren't cut off. */
const INSET = 8;
const TICKS = [0, 25, 50, 75, 100];
const DASHES = [6, 4];

const toDay = (date: number) => formatDateWithTimezone({ date, format: 'MMM D', timezoneValue: 'UTC' });
const toY = (value: number) => INSET + (1 - value / 100) * (HEIGHT - 2 * INSET);

const strokeOf = ({ color, isDashed }: TrendSeries) => ({
  stroke: color,
  strokeDasharray: isDashed ? DASHES : undefined,
  strokeWidth: 2,
});

const describe = (series: TrendSeries[], date: number) =>
  series.flatMap(({ name, points }) =>
    points.filter(({ x }) => x === date).map(({ figures }) => `${name}: ${figures}`),
  );

/** Lines for values over time. A tap shows the figures of the nearest date, and a second tap hides them. */
export function TrendLine({ series }: { series: TrendSeries[] }) {
  const [width, setWidth] = useState(0);
  const [tapped, setTapped] = useState<number>();
  const dates = [...new Set(series.flatMap(({ points }) => points.map(({ x }) => x)))].sort((a, b) => a - b);
  // The series may have changed and lack the date that was tapped.
  const chosen = dates.find((date) => date === tapped);
  const [first = 0, last = 0] = [dates[0], dates.at(-1)];
  const toX = (date: number) => LEFT + ((date - first) / (last - first || 1)) * (width - LEFT - INSET);
  // The user taps in a column around each date. It reaches halfway to the next dates.
  const columnOf = (date: number, index: number) => {
    const [before, after] = [dates[index - 1], dates[index + 1]];
    return {
      left: before === undefined ? 0 : toX((before + date) / 2),
      right: after === undefined ? 0 : width - toX((date + after) / 2),
    };
  };
  return (
    <View>
      <Legend series={series} />
      <View
        // A page that another screen covers may report no width.
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
        style={styles.plot}
        testID="trend-plot"
      >
        {TICKS.map((tick) => (
          <Text aria-hidden key={tick} style={[styles.label, styles.tick, { top: toY(tick) - 8 }]}>
            {tick}
          </Text>
        ))}
        {width > 0 && (
          <>
            <Svg height={HEIGHT} width={width}>
              {chosen !== undefined && (
                <Line stroke={colors.gray_tone} x1={toX(chosen)} x2={toX(chosen)} y1={toY(100)} y2={toY(0)} />
              )}
              {series.map((line) => (
                <Fragment key={line.name}>
                  <Path
                    {...strokeOf(line)}
                    d={smoothPath(line.points.map(({ x, y }) => ({ x: toX(x), y: toY(y) })))}
                    fill="none"
                  />
                  {line.points
                    // A series with only one point has no line, so always draw the point.
                    .filter(({ x }) => x === chosen || line.points.length === 1)
                    .map(({ x, y }) => (
                      <Circle cx={toX(x)} cy={toY(y)} fill={line.color} key={x} r={4} />
                    ))}
                </Fragment>
              ))}
            </Svg>
            {dates.map((date, index) => (
              <Pressable
                accessibilityLabel={[toDay(date), ...describe(series, date)].join('. ')}
                accessibilityRole="button"
                key={date}
                onPress={() => setTapped(date === chosen ? undefined : date)}
                style={[styles.column, columnOf(date, index)]}
              />
            ))}
          </>
        )}
        {chosen !== undefined && (
          <View aria-hidden style={[styles.figures, toX(chosen) < width / 2 ? styles.right : styles.left]}>
            <Text style={textStyles.captionStrong}>{toDay(chosen)}</Text>
            {describe(series, chosen).map((text) => (
              <Text key={text} style={textStyles.caption}>
                {text}
              </Text>
            ))}
          </View>
        )}
      </View>
      <View aria-hidden style={styles.days}>
        {labelledDays(first, last).map((day) => (
          <Text key={day} style={styles.label}>
            {day}
          </Text>
        ))}
      </View>
    </View>
  );
}

/** The labels for the first and the last day, and for the middle if that is another day. */
function labelledDays(first: number, last: number): string[] {
  return [...new Set([first, (first + last) / 2, last].map(toDay))];
}

function Legend({ series }: { series: TrendSeries[] }) {
  return (
    <View aria-hidden style={styles.legend}>
      {series.map((line) => (
        <View key={line.name} style={styles.key}>
          <Svg height={2} width={16}>
            <Line {...strokeOf(line)} x1={0} x2={16} y1={1} y2={1} />
          </Svg>
          <Text style={textStyles.captionLabel}>{line.name}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  legend: { columnGap: 16, flexDirection: 'row', marginBottom: 8 },
  key: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  plot: { height: HEIGHT },
  label: { ...textStyles.caption, color: colors.medium_slate, lineHeight: 16 },
  tick: { position: 'absolute', textAlign: 'right', width: LEFT - INSET },
  days: { flexDirection: 'row', justifyContent: 'space-between', marginLeft: LEFT - INSET },
  column: { bottom: 0, position: 'absolute', top: 0 },
  figures: {
    backgroundColor: colors.bgUnshaded,
    borderRadius: 8,
    bottom: INSET,
    padding: 8,
    pointerEvents: 'none',
    position: 'absolute',
    rowGap: 2,
    ...shadows.touch,
  },
  left: { left: LEFT },
  right: { right: 0 },
});
