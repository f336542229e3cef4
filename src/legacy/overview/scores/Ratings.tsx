import { useState } from 'react';

import type { SummaryScore } from '../../state/summary/summaryRecords';
import { InsightSection, type SectionProps } from '../InsightSection';
import { describePercentage, describeSavorix } from './chartOptions';
import { EngagementGauge, SatisfactionGauge, SavorixGauge } from './gauges';
import { ScoreCard, type ScoreKind } from './ScoreCard';

const hasBothScores = ({ location, user }: SummaryScore) => location.score != null && user.score != null;

const KINDS: ScoreKind[] = [
  {
    title: 'Savorix Score',
    insight: 'savorix',
    hasData: hasBothScores,
    Gauge: SavorixGauge,
    describe: describeSavorix,
  },
  {
    title: 'Overall Satisfaction',
    insight: 'overallSatisfaction',
    hasData: hasBothScores,
    Gauge: SatisfactionGauge,
    describe: describePercentage,
  },
  {
    title: 'Daily Engagement',
    insight: 'engagement',
    hasData: ({ location }) => Boolean(location.score),
    Gauge: EngagementGauge,
    describe: describePercentage,
  },
];

/** The scores for the active product. All trends open and close together, so that the cards have the same height. */
export function Ratings({ userId }: SectionProps) {
  const [show, setShow] = useState(false);
  const cards = Object.fromEntries(
    KINDS.map((kind) => [
      kind.title,
      <ScoreCard key={kind.title} kind={kind} show={show} toggle={setShow} />,
    ]),
  );
  return <InsightSection cards={cards} title="Ratings" userId={userId} />;
}
