import { CalendarDotsIcon } from 'phosphor-react-native/src/icons/CalendarDots';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { ScrollView, StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, textStyles } from '@/ui/theme/theme';
import { NoServiceAvailable } from '../days/NoServiceAvailable';
import { CalendarDates } from './CalendarDates';
import { HATCH } from './DatesInCircle';
import { type DatePickerProps, useDatePicker } from './useDatePicker';

/** A month with the days that have meals, to jump to one. */
export function DatePicker(props: DatePickerProps) {
  const picker = useDatePicker(props);
  return (
    <>
      <View style={styles.header}>
        <Text accessibilityRole="header" aria-live="polite" style={styles.month}>
          {`${picker.currentMonth} ${picker.year}`}
        </Text>
        <OvButton
          height={44}
          label="Today"
          labelStyle={textStyles.label}
          onClick={picker.selectCurrentDate}
          style={styles.today}
        >
          <CalendarDotsIcon color={colors.secondary.s900} size={16} />
        </OvButton>
        <View style={styles.spinner}>{picker.isLoading && <Loading size="small" />}</View>
        <OvButton
          accessibilityLabel="Previous month"
          height={44}
          onClick={picker.onPrevMonthClick}
          width={44}
        >
          <CaretLeftIcon color={colors.secondary.s900} size={20} weight="bold" />
        </OvButton>
        <OvButton accessibilityLabel="Next month" height={44} onClick={picker.onNextMonthClick} width={44}>
          <CaretRightIcon color={colors.secondary.s900} size={20} weight="bold" />
        </OvButton>
      </View>
      <ScrollView bounces={false} style={styles.dates}>
        <CalendarDates picker={picker} />
      </ScrollView>
      <View style={styles.legend}>{picker.hasFailed ? <Failure /> : <ServiceLabels />}</View>
      <OvButton
        disabled={picker.isLoading}
        height={44}
        label="Done"
        onClick={props.onClose}
        style={styles.done}
        variant={BUTTON_TYPES.primary}
      />
    </>
  );
}

const ServiceLabels = () => (
  <>
    <NoServiceAvailable {...HATCH} containerStyle={styles.hatch} size={18.47} />
    <Text style={styles.legendText}>No Service</Text>
    <View style={styles.orderedMark} />
    <Text style={styles.legendText}>Meal Ordered</Text>
  </>
);

/** Takes the legend's place: a month that failed has no marks to explain. */
const Failure = () => (
  <>
    <WarningCircleIcon color={colors.primary.p700} size={16} />
    <Text accessibilityRole="alert" style={styles.failure}>
      Something went wrong
    </Text>
  </>
);

const styles = StyleSheet.create({
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    paddingLeft: 16,
    paddingRight: 4,
    paddingVertical: isNormalScreen ? 8 : 2,
  },
  month: isNormalScreen ? textStyles.subtitle : textStyles.heading,
  today: { columnGap: 4, flexDirection: 'row-reverse', marginLeft: isNormalScreen ? 16 : 8 },
  spinner: { flex: 1, height: 44 },
  dates: { borderBottomWidth: 4, borderColor: colors.background.b100, borderTopWidth: 4 },
  legend: { alignItems: 'center', columnGap: 6, flexDirection: 'row', height: 44, justifyContent: 'center' },
  legendText: { color: colors.secondary.s700 },
  hatch: { borderColor: colors.secondary.s300, borderRadius: 10, borderWidth: 0.2 },
  orderedMark: { backgroundColor: colors.success.s100, borderRadius: 3, height: 6, marginLeft: 18, width: 6 },
  failure: { ...textStyles.label, color: colors.primary.p700 },
  done: { marginBottom: 16, marginHorizontal: 16 },
});
