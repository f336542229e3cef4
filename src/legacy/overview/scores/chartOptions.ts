import { colors } from '@/ui/theme/legacyTheme';
import { MIN_LINE_CHART } from '../../constants';
import type { ScoreFigures, ScorePoint, SummaryScore } from '../../state/summary/summaryRecords';
import type { NeedleGaugeOptions } from '../../widgets/charts/NeedleGauge';
import type { TrendSeries } from '../../widgets/charts/TrendLine';

export const generate_savorix_options = (score: ScoreFigures['score']): NeedleGaugeOptions => ({
  score,
  fontSize: 32,
  isScoreBelow: true,
});

/** A user without ratings has neither a score nor a count. */
export const generate_radial_pie_config = ({ score, rating_count }: ScoreFigures) => ({
  percentage: score ?? 0,
  title: `${Math.round(score ?? 0)}%`,
  subtitle: `${rating_count ?? 0} ratings`,
});

export const describeSavorix = ({ score }: ScoreFigures) => String(score);

export function describePercentage(figures: ScoreFigures): string {
  const { title, subtitle } = generate_radial_pie_config(figures);
  return `${title}, ${subtitle}`;
}

/** Null when the office has too few points for a line. */
export function getTrendSeries(
  { location, user }: SummaryScore['graph_data'],
  describe: (figures: ScoreFigures) => string,
): TrendSeries[] | null {
  const toPoints = (points: ScorePoint[]) =>
    points
      .map((point) => ({ x: Date.parse(point.date), y: point.score ?? NaN, figures: describe(point) }))
      .filter(({ x, y }) => Number.isFinite(x) && Number.isFinite(y))
      .sort((first, second) => first.x - second.x);
  const office = toPoints(location);
  if (office.length <= MIN_LINE_CHART) return null;
  return [
    { name: 'Location', color: colors.dark_charcoal, points: office },
    { name: 'Me', color: colors.light_slate, isDashed: true, points: toPoints(user) },
  ];
}
