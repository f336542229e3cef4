import { CIRCULAR_PROGRESS_TYPES, CircularProgressBar } from '../../../ordering/subsidy/CircularProgressBar';
import { SubsidyUse } from './headerParts';

interface SubsidyPieProps {
  prefix: string;
  /** In percent. Without it there is no pie. */
  subsidyUsed: number | undefined;
}

const getDailySubsidyProgressLabel = ({ prefix, subsidyUsed = 0 }: SubsidyPieProps) =>
  `${prefix} Subsidy${subsidyUsed >= 100 ? ' fully used' : ''}`;

/** The subsidy used on a day, or for one of its meal types. */
export function SubsidyPie({ prefix, subsidyUsed }: SubsidyPieProps) {
  return (
    <SubsidyUse>
      <CircularProgressBar
        chartType={CIRCULAR_PROGRESS_TYPES.pie}
        label={getDailySubsidyProgressLabel({ prefix, subsidyUsed })}
        progressBarWidth={25}
        subsidyUsed={subsidyUsed}
      />
    </SubsidyUse>
  );
}
