import { limitNumber } from '@/core/values/numbers';
import { SubsidyPartiallyMet } from './SubsidyPartiallyMet';

interface SubsidyProgressBarProps {
  subsidyRules: readonly { mealType?: string | null; percentSubsidyUsed: number }[];
  height: number;
  backgroundColor: string;
}

/** One bar for each weekly subsidy rule, to be placed in a row. */
export function SubsidyProgressBar({ subsidyRules, height, backgroundColor }: SubsidyProgressBarProps) {
  return subsidyRules.map(({ mealType, percentSubsidyUsed }, index) => (
    <SubsidyPartiallyMet
      applyShadow
      backgroundColor={backgroundColor}
      height={height}
      key={index}
      label={mealType || 'Weekly subsidy used'}
      percentSubsidyUsed={limitNumber(percentSubsidyUsed, 0, 100)}
    />
  ));
}
