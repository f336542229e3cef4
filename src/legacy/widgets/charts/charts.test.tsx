/*
 * Checks the gauge through its rendered SVG paths, the curve through the numbers in its path text,
 * and the trend line through taps on its date columns.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Path } from 'react-native-svg';

import { NeedleGauge } from './NeedleGauge';
import { smoothPath } from './smoothPath';
import { TrendLine } from './TrendLine';

// The needle turns 2.4 degrees per point from -120, so 62.5 gives 30. A score of 130 stops at the
// angle of 100, but its figure isn't cut. Without a score there is no needle, and all segments
// share one grey.
test.each([
  [0, '0', 'rotate(-120)', 5],
  [62.5, '62.5', 'rotate(30)', 5],
  [130, '130', 'rotate(120)', 5],
  [null, 'N/A', undefined, 1],
])('the gauge of score %s reads %s', (score, figure, turn, colourCount) => {
  render(<NeedleGauge fontSize={16} score={score} width={70} />);
  const paths = screen
    .UNSAFE_getAllByType(Path)
    .map(({ props }) => props as { stroke?: string; transform?: string });
  expect(screen.getByText(figure)).toBeOnTheScreen();
  expect(paths.find(({ transform }) => transform)?.transform).toBe(turn);
  expect(new Set(paths.flatMap(({ stroke }) => stroke ?? [])).size).toBe(colourCount);
});

test('a curve stays between its points, so that a score never swings beyond 100', () => {
  // The x values 0, 10, 40, 90 and 160 are unevenly spaced, so the slopes on both sides of a point
  // differ.
  const path = smoothPath([0, 99, 100, 100, 0].map((y, x) => ({ x: x * x * 10, y })));
  // Every second number is a y. Control points are included, and a Bézier curve can't leave their
  // range.
  const heights = (path.match(/-?[\d.]+/g) ?? []).filter((_, index) => index % 2 === 1).map(Number);
  expect([Math.min(...heights), Math.max(...heights)]).toEqual([0, 100]);
});

test("a tap shows a day's figures of the series that have that day, and a second tap hides them", () => {
  const point = (day: string, y: number) => ({ x: Date.parse(day), y, figures: `${y}%` });
  render(
    <TrendLine
      series={[
        { name: 'Location', color: 'black', points: [point('2026-03-01', 60), point('2026-03-02', 70)] },
        { name: 'Me', color: 'grey', isDashed: true, points: [point('2026-03-02', 90)] },
      ]}
    />,
  );
  // The columns exist only once the plot has a width, so this must come before the first press.
  fireEvent(screen.getByTestId('trend-plot'), 'layout', { nativeEvent: { layout: { width: 300 } } });
  const shown = () => screen.queryAllByText(/%/, { hidden: true }).map(({ children }) => children[0]);

  fireEvent.press(screen.getByRole('button', { name: 'Mar 1. Location: 60%' }));
  expect(shown()).toEqual(['Location: 60%']);
  fireEvent.press(screen.getByRole('button', { name: /^Mar 2/ }));
  expect(shown()).toEqual(['Location: 70%', 'Me: 90%']);
  fireEvent.press(screen.getByRole('button', { name: /^Mar 2/ }));
  expect(shown()).toEqual([]);
});
