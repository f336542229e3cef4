import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { memo } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import { setAdminPickupCodesModalVisibility } from '@/dashboard/data/pickup_codes/adminPickupCodesSlice';
import { getMealServiceKey } from '@/dashboard/state/rules/mealServiceKey';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Accordion } from '@/ui/surfaces/Accordion';
import { colors, fontSizes } from '@/ui/theme/theme';
import { DAY_HEADER_MARGIN, DayHeaderContent } from './DayHeaderContent';
import { usePinning } from './pinnedDay';
import type { WeeklyDayServices } from './weekDays';
import { WeeklyMealServices } from './WeeklyMealServices';

interface DayAccordionProps extends WeeklyDayServices {
  isAdminOfPTLocation: boolean;
  isExpanded: boolean;
  isLoading: boolean;
  toggleDayExpand: (day: string) => void;
}

/** One day of the week with its meal services. */
export const DayAccordion = memo(function DayAccordion({
  day,
  isAdminOfPTLocation,
  isDayOutOfSchedule,
  isExpanded,
  isLoading,
  mealServices,
  toggleDayExpand,
}: DayAccordionProps) {
  const ref = usePinning(day, isExpanded);
  const toggle = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    toggleDayExpand(day);
  };
  return (
    <View collapsable={false} ref={ref} style={[styles.day, isExpanded && styles.expandedDay]}>
      <Accordion
        chevronLabel={`Meals of ${formatDate(day, DATE_FORMATS.ddddMMDD)}`}
        expandedIconContainerStyle={styles.chevron}
        hasControlsInHeader
        headerContent={<DayHeaderContent day={day} isDayOutOfSchedule={isDayOutOfSchedule} />}
        isExpanded={isExpanded}
        onExpand={toggle}
        useExpandedFlex={false}
      >
        {isAdminOfPTLocation && <PickupCodeButton dateForWeeklyView={day} />}
        {mealServices.map((mealService) => (
          <WeeklyMealServices
            isDayOutOfSchedule={isDayOutOfSchedule}
            isLoading={isLoading}
            key={getMealServiceKey(mealService)}
            mealService={mealService}
          />
        ))}
      </Accordion>
    </View>
  );
});

function PickupCodeButton({ dateForWeeklyView: date }: { dateForWeeklyView: string }) {
  const dispatch = useV3Dispatch();
  return (
    <OvButton
      accessibilityLabel={`Pickup Codes for ${formatDate(date, DATE_FORMATS.ddddMMDD)}`}
      borderColor={colors.secondary.s300}
      height={36}
      label="Pickup Codes"
      labelStyle={styles.pickupLabel}
      onClick={() => dispatch(setAdminPickupCodesModalVisibility({ date, isVisible: true }))}
      style={styles.pickup}
      variant={BUTTON_TYPES.outline}
    >
      <ArrowRightIcon color={colors.primary.p500} size={12} weight="bold" />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  day: { borderTopColor: colors.secondary.s200, borderTopWidth: 1 },
  expandedDay: { paddingBottom: 10 },
  chevron: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s200,
    borderRadius: 14,
    borderWidth: 1,
    height: 28,
    justifyContent: 'center',
    marginRight: DAY_HEADER_MARGIN,
    width: 28,
  },
  pickup: { columnGap: 6, flexDirection: 'row', marginBottom: 6, marginHorizontal: 10 },
  pickupLabel: { fontSize: fontSizes.small },
});
