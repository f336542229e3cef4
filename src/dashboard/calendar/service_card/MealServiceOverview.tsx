import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet, View } from 'react-native';

import { formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import { selectWeeklyOrderTotalData } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { LmoBanner } from '@/dashboard/menu/LmoBanner';
import { OrdersAndSubsidyPill } from '@/dashboard/menu/totals/OrdersAndSubsidyPill';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { selectLmoBannerVisibleForKey } from '@/dashboard/state/overlays/lmoBannerSlice';
import type { MealService, ProductType, WeeklyMealService } from '@/dashboard/state/records';
import { getMealServiceKey } from '@/dashboard/state/rules/mealServiceKey';
import { useV3Selector } from '@/dashboard/state/v3State';
import { keepTogether } from '@/ui/keepTogether';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { cardStyles } from './mealServiceCardStyles';
import { MealStatus } from './MealStatus';

type MealServiceOverviewProps = { activeProductType?: ProductType | null } & (
  | { isWeeklyView: true; mealService: WeeklyMealService }
  | { isWeeklyView?: false; mealService: MealService }
);

/** The head of a meal service's card: meal, time, place, and the status of order and delivery. */
export function MealServiceOverview({ activeProductType, ...service }: MealServiceOverviewProps) {
  const { isWeeklyView, mealService } = service;
  const { locationNameToDisplay, mealServiceIsOnUserSchedule, mealType, time, timezone } = mealService;
  const lmoMealServiceKey = getMealServiceKey(mealService);
  const hasBanner = useV3Selector((state) => selectLmoBannerVisibleForKey(state, lmoMealServiceKey));
  const showOrderAndSubsidyPill = useV3Selector(
    (state) =>
      activeProductType === PRODUCT_TYPES.PANTRIO &&
      (!isWeeklyView || selectWeeklyOrderTotalData(state).companies !== undefined),
  );
  return (
    <View style={[cardStyles.head, !mealServiceIsOnUserSchedule && styles.headWithoutSchedule]}>
      {mealServiceIsOnUserSchedule && <MySchedulePill />}
      {!service.isWeeklyView && (
        <MealStatus
          activeProductType={activeProductType}
          mealService={service.mealService}
          style={styles.status}
        />
      )}
      <View style={cardStyles.headRow}>
        <View style={styles.facts}>
          <MealTypeAndTime mealTime={time} mealType={mealType} timezone={timezone} />
          <Location locationName={locationNameToDisplay} />
        </View>
        {showOrderAndSubsidyPill && <OrdersAndSubsidyPill {...service} />}
      </View>
      {hasBanner && (
        <View style={styles.banner}>
          <LmoBanner lmoMealServiceKey={lmoMealServiceKey} />
        </View>
      )}
    </View>
  );
}

function MySchedulePill() {
  return (
    <View style={styles.schedule}>
      <View style={styles.scheduleDot} />
      <Text style={styles.scheduleText}>MY SCHEDULE</Text>
    </View>
  );
}

interface MealTypeAndTimeProps {
  mealTime: string;
  mealType: string;
  timezone: string;
}

function MealTypeAndTime({ mealTime, mealType, timezone }: MealTypeAndTimeProps) {
  return (
    <View style={styles.typeAndTime}>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.mealType}>
        {mealType}
      </Text>
      <ClockIcon color={colors.secondary.s700} size={14} />
      <Text style={styles.time}>
        {formatDateWithTimezone({ date: mealTime, format: TIME_FORMATS.hhmmA, timezoneValue: timezone })}
      </Text>
    </View>
  );
}

function Location({ locationName }: { locationName: string }) {
  return (
    <View style={styles.location}>
      <MapPinIcon color={colors.secondary.s700} size={14} />
      <Text style={styles.locationName}>{keepTogether(locationName)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  headWithoutSchedule: { paddingTop: 30 },
  status: { position: 'absolute', right: 14, top: 12 },
  schedule: {
    alignItems: 'center',
    columnGap: 5,
    flexDirection: 'row',
    left: 14,
    position: 'absolute',
    top: 20,
  },
  scheduleDot: { backgroundColor: colors.primary.p500, borderRadius: 3, height: 5, width: 5 },
  scheduleText: {
    ...textStyles.label,
    color: colors.secondary.s600,
    fontSize: fontSizes.xsmallMid,
    letterSpacing: 0.5,
    lineHeight: 14,
  },
  facts: { flex: 1 },
  typeAndTime: { alignItems: 'center', columnGap: 5, flexDirection: 'row' },
  mealType: {
    ...textStyles.strong,
    flexShrink: 1,
    fontSize: isNormalScreen ? fontSizes.xlarge : fontSizes.large,
    lineHeight: 25,
    marginRight: 4,
  },
  time: {
    color: colors.secondary.s700,
    fontSize: isNormalScreen ? fontSizes.small : fontSizes.xsmall,
  },
  location: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  locationName: { color: colors.secondary.s700, flex: 1, lineHeight: 18 },
  banner: { marginVertical: 10 },
});
