import { MEAL_SERVICE_AVAILABILITY_STATUS } from '@/core/enums';
import { colors } from '@/ui/theme/legacyTheme';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';

const STATUS_COLORS: Partial<Record<string, string>> = {
  'Place Order': colors.cloudy_sky,
  'Last Min Ordering': '#FF0000',
  'In Transit': '#eade73',
  'Running Late': '#fe9000',
  Delivered: '#b1ce60',
};

export const getDeliveryStatusColor = (status: string) => STATUS_COLORS[status] ?? colors.electric_lav;

/** The location's capacity counts first. Only last-minute boxes ignore it, because they are already there. */
export function getMealAvailability({
  mealAvailability,
  mealServiceAvailability,
  isOpenForLastMinOrders,
}: PantrioMeal): string {
  const { atLocationCapacity, limited } = MEAL_SERVICE_AVAILABILITY_STATUS;
  const isLocationFull =
    mealServiceAvailability === atLocationCapacity || mealServiceAvailability === limited;
  return isLocationFull && !isOpenForLastMinOrders ? mealServiceAvailability : mealAvailability;
}
