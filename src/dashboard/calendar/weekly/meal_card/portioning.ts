import { calculatePercentage } from '@/dashboard/menu/subsidyRules';
import type { Portioning } from '@/dashboard/state/records';

/** The percentages are rounded separately and needn't add up to 100. */
export interface MealPortioningSummary {
  entreesPercentage: number;
  /** Everything but the entrees. */
  sidesPercentage: number;
  /** Ounces per person. */
  totalPpOz: number;
}

export function getPortioningDetailsForAMeal(portioning?: Portioning | null): MealPortioningSummary {
  const { entrees, other, perPersonOz, sides, totalOz } = portioning ?? {};
  return {
    entreesPercentage: calculatePercentage(entrees?.totalOz, totalOz),
    sidesPercentage: calculatePercentage((sides?.totalOz ?? 0) + (other?.totalOz ?? 0), totalOz),
    totalPpOz: Math.round(perPersonOz ?? 0),
  };
}
