import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { NO_MEAL_SERVICES_TEXT } from '@/dashboard/common/sharedTexts';
import { Banner, Banner_types } from '@/ui/surfaces/Banner';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { NoMealService } from '../NoMealService';
import { AdminPickupCodesBanner } from '../pickup_codes/AdminPickupCodesBanner';
import { getElsewhereNotice, type DayPlaces } from './elsewhereNotice';
import { useShowLocations } from './useShowLocations';

interface MenuListWrapperProps extends DayPlaces {
  children: ReactNode;
  doesDayHaveMealServices: boolean;
  isAdminOfPTLocation: boolean;
  isMyScheduleView?: boolean;
}

/** Wraps the meals of a day and says when there are none, or none at the selected place. */
export function MenuListWrapper({
  children,
  doesDayHaveMealServices,
  isAdminOfPTLocation,
  isMyScheduleView = false,
  ...places
}: MenuListWrapperProps) {
  if (!doesDayHaveMealServices) {
    const { dailyLocation, dailySchedule } = NO_MEAL_SERVICES_TEXT;
    return <NoMealService message={isMyScheduleView ? dailySchedule : dailyLocation} />;
  }
  return (
    <View style={styles.day}>
      <ElsewhereBanner {...places} />
      {isAdminOfPTLocation && <AdminPickupCodesBanner />}
      {children}
    </View>
  );
}

/** Tells where the user's meal is served instead. */
function ElsewhereBanner(places: DayPlaces) {
  const { showPrimaryLocation } = useShowLocations();
  const notice = getElsewhereNotice(places);
  if (!notice) return null;
  const follow = {
    orders: () => navigate(PAGE_NAME.orders, { tab: 'upcoming' }),
    primaryLocation: showPrimaryLocation,
    none: undefined,
  }[notice.leadsTo];
  return (
    <Banner style={styles.banner} variant={Banner_types.warning}>
      <Text style={styles.notice}>
        {`${notice.text} `}
        <Text
          accessibilityRole={follow && 'link'}
          onPress={follow}
          style={follow && styles.link}
          suppressHighlighting
        >
          {notice.link}
        </Text>
      </Text>
    </Banner>
  );
}

const styles = StyleSheet.create({
  day: { paddingBottom: 20 },
  banner: { backgroundColor: colors.warning.w10, marginBottom: 15, marginHorizontal: 10 },
  notice: { lineHeight: 18 },
  link: { ...textStyles.strong, color: colors.text.link },
});
