import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { StyleSheet } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import { selectCalendar } from '@/dashboard/data/calendar/calendarSelectors';
import { setAdminPickupCodesModalVisibility } from '@/dashboard/data/pickup_codes/adminPickupCodesSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { Card } from '@/ui/surfaces/Card';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';

/** Opens the pickup codes of the calendar's day. */
export function AdminPickupCodesBanner() {
  const dispatch = useV3Dispatch();
  const date = useV3Selector((state) => selectCalendar(state).filters.date);
  return (
    <Card
      borderRadius={25}
      height={44}
      onClick={() => dispatch(setAdminPickupCodesModalVisibility({ date, isVisible: true }))}
      style={styles.banner}
    >
      <Text numberOfLines={1} style={textStyles.strong}>
        {`Pickup codes for ${formatDate(date, DATE_FORMATS.DDDMMDD)}`}
      </Text>
      <CaretRightIcon color={colors.primary.p500} size={10} weight="bold" />
    </Card>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: 18,
    paddingHorizontal: 16,
    ...shadows.rest,
  },
});
