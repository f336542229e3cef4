import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet } from 'react-native';

import { NO_MEAL_SERVICES_TEXT } from '@/dashboard/common/sharedTexts';
import type { MealService } from '@/dashboard/state/records';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { MissingMealNotice } from '../MissingMealNotice';
import { NoMealService } from '../NoMealService';
import { MealServiceCard } from '../service_card/MealServiceCard';
import { MealServiceCardLoader } from '../service_card/MealServiceCardLoader';
import { GuestOrderingDisabled } from './GuestOrderingDisabled';
import { useShowLocations } from './useShowLocations';

interface MealServicesProps {
  isGuestOrderingDisabledForSelectedLocation?: boolean;
  isIncomplete: boolean;
  isLoading: boolean;
  isMealServicesEmpty: boolean;
  isMyScheduleView?: boolean;
  isOffSchedule?: boolean;
  isVisibleOnScreen?: boolean;
  mealServices: MealService[];
}

/** One card for each meal service of the day, or why there is none. */
export function MealServices({
  isGuestOrderingDisabledForSelectedLocation = false,
  isIncomplete,
  isLoading,
  isMealServicesEmpty,
  isMyScheduleView = false,
  isOffSchedule = false,
  isVisibleOnScreen = true,
  mealServices,
}: MealServicesProps) {
  if (isLoading) return <MealServiceCardLoader />;
  if (isOffSchedule && isMealServicesEmpty) return <OffScheduleMessage />;
  if (isGuestOrderingDisabledForSelectedLocation) return <GuestOrderingDisabled places="this location" />;
  if (isMealServicesEmpty) {
    const { dailyLocation, dailySchedule } = NO_MEAL_SERVICES_TEXT;
    return <NoMealService message={isMyScheduleView ? dailySchedule : dailyLocation} />;
  }
  return (
    <>
      {isIncomplete && <MissingMealNotice />}
      {mealServices.map((mealService) => (
        <MealServiceCard
          isVisibleOnScreen={isVisibleOnScreen}
          // The key leaves out the time and the order of the menus, so that a lunch keeps its card when it is moved. If
          // its buffet or boxes are gone, it needs a new card, which chooses again what to show.
          key={[Math.min(...mealService.mealIds), ...Object.keys(mealService.items).sort()].join()}
          mealService={mealService}
        />
      ))}
    </>
  );
}

function OffScheduleMessage() {
  const { showAllLocations } = useShowLocations();
  return (
    <NoMealService
      extraContent={
        <OvButton
          borderColor={colors.secondary.s300}
          borderRadius={30}
          childrenContainerStyle={styles.buttonContent}
          height={44}
          onClick={showAllLocations}
          style={styles.button}
          variant={BUTTON_TYPES.outline}
        >
          <MapPinIcon color={colors.secondary.s900} size={15} />
          <Text style={styles.buttonLabel}>View My Locations</Text>
        </OvButton>
      }
      illustration="location"
      message="You are not scheduled to be in office on this day. Please check your location(s) for available meals."
      messageStyle={styles.offSchedule}
    />
  );
}

const styles = StyleSheet.create({
  offSchedule: isNormalScreen ? { width: 270 } : { fontSize: fontSizes.large },
  button: { marginTop: 15, minWidth: 200, paddingHorizontal: 20 },
  buttonContent: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  buttonLabel: textStyles.heading,
});
