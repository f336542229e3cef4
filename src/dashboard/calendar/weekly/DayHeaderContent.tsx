import { WarningIcon } from 'phosphor-react-native/src/icons/Warning';
import { StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate, isToday } from '@/core/values/dates';
import { useClock } from '@/dashboard/common/useClock';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { DayOrderPill } from './DayOrderPill';
import type { WeeklyDayServices } from './weekDays';

export const DAY_HEADER_HEIGHT = 60;
export const DAY_HEADER_MARGIN = isNormalScreen ? 16 : 10;

/** Names a day of the week, in the list and in the sticky bar. */
export function DayHeaderContent({
  day,
  isDayOutOfSchedule,
}: Pick<WeeklyDayServices, 'day' | 'isDayOutOfSchedule'>) {
  return (
    <View style={styles.row}>
      <DayName day={day} />
      <DayOrderPill day={day} />
      {isDayOutOfSchedule && <OutOfScheduleBanner />}
    </View>
  );
}

export function DayName({ day }: { day: string }) {
  const isDayToday = useClock(() => isToday(day));
  return (
    <View style={styles.day}>
      {isDayToday && (
        <View style={styles.today}>
          <View style={styles.dot} />
          <Text style={styles.todayText}>Today</Text>
        </View>
      )}
      <Text accessibilityRole="header" style={styles.date}>
        {formatDate(day, DATE_FORMATS.dddMMDD)}
      </Text>
    </View>
  );
}

function OutOfScheduleBanner() {
  return (
    <View style={styles.offSchedule}>
      {isNormalScreen && <WarningIcon color={colors.warning.w100} size={16} weight="fill" />}
      <Text numberOfLines={1} style={styles.offScheduleText}>
        Off Schedule
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    columnGap: 6,
    flex: 1,
    flexDirection: 'row',
    minHeight: DAY_HEADER_HEIGHT,
    paddingLeft: DAY_HEADER_MARGIN,
    paddingRight: 4,
  },
  day: { minWidth: isNormalScreen ? 100 : 88 },
  today: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  dot: { backgroundColor: colors.primary.p500, borderRadius: 2, height: 4, width: 4 },
  todayText: { ...textStyles.strong, fontSize: fontSizes.xxsmall, lineHeight: 12 },
  date: isNormalScreen ? textStyles.subtitle : textStyles.heading,
  offSchedule: {
    alignItems: 'center',
    backgroundColor: colors.warning.w10,
    borderRadius: 20,
    columnGap: 4,
    flexDirection: 'row',
    flexShrink: 1,
    height: 30,
    paddingHorizontal: 8,
  },
  offScheduleText: { ...textStyles.captionStrong, flexShrink: 1 },
});
