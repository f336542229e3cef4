import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useWeekSelectionState } from '@/dashboard/common/useWeekSelectionState';
import { OvButton } from '@/ui/buttons/OvButton';
import { triggerVibration } from '@/ui/haptics';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import type { WeekDaySelectionState } from './useWeekdaySelectionState';

const LOCK_MS = 500;

interface WeekNavigatorProps {
  isCalendarWeeklyView: boolean;
  isLoadingWeek: boolean;
  setIsLoadingWeek: (isLoading: boolean) => void;
  weekDaySelectionState: WeekDaySelectionState;
}

/** Moves by one week in the daily view, by three in the weekly one. */
function useWeekNavigatorState({
  isCalendarWeeklyView,
  weekDaySelectionState,
}: Pick<WeekNavigatorProps, 'isCalendarWeeklyView' | 'weekDaySelectionState'>) {
  const { endDateOfWeekInView, onNext, onPrev, startDateOfWeekInView } = useWeekSelectionState();
  return isCalendarWeeklyView
    ? { isLocked: false, label: `${startDateOfWeekInView} - ${endDateOfWeekInView}`, onNext, onPrev }
    : {
        isLocked: weekDaySelectionState.isLoading,
        label: `Week of ${weekDaySelectionState.currentWeek}`,
        onNext: weekDaySelectionState.onNext,
        onPrev: weekDaySelectionState.onPrev,
      };
}

export function WeekNavigator({ isLoadingWeek, setIsLoadingWeek, ...week }: WeekNavigatorProps) {
  const { isLocked, label, onNext, onPrev } = useWeekNavigatorState(week);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const goBack = () => {
    setIsLoadingWeek(true);
    triggerVibration();
    timer.current = setTimeout(() => setIsLoadingWeek(false), LOCK_MS);
    onPrev();
  };
  const isDisabled = isLoadingWeek || isLocked;
  const step = week.isCalendarWeeklyView ? 'weeks' : 'week';
  const style = [styles.arrow, isDisabled && styles.disabled];
  return (
    <View style={styles.navigator}>
      <OvButton accessibilityLabel={`Previous ${step}`} disabled={isDisabled} onClick={goBack} style={style}>
        <CaretLeftIcon color={colors.secondary.s900} size={18} weight="bold" />
      </OvButton>
      <Text aria-live="polite" style={styles.label}>
        {label}
      </Text>
      <OvButton accessibilityLabel={`Next ${step}`} disabled={isDisabled} onClick={onNext} style={style}>
        <CaretRightIcon color={colors.secondary.s900} size={18} weight="bold" />
      </OvButton>
    </View>
  );
}

const styles = StyleSheet.create({
  navigator: { alignItems: 'center', flexDirection: 'row' },
  arrow: { backgroundColor: colors.transparent, height: 36, width: 36 },
  disabled: { opacity: 0.3 },
  label: textStyles.strong,
});
