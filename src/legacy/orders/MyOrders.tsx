import { type RouteProp, useRoute } from '@react-navigation/native';
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import { Pressable, StyleSheet, View } from 'react-native';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import { formatDate } from '@/core/values/dates';
import { getPluralText } from '@/core/values/texts';
import { Illustration } from '@/ui/pictures/Illustration';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { FailureLine } from '../widgets/FailureLine';
import { SectionHeader } from '../widgets/headers';
import { RefreshControlScrollView } from '../widgets/RefreshControlScrollView';
import { MARGIN } from '../widgets/spacing';
import { DayOrders } from './DayOrders';
import { useMyOrdersState } from './useMyOrdersState';

type MyOrdersState = ReturnType<typeof useMyOrdersState>;

/** What the user has ordered in one week, day by day. */
export function MyOrders() {
  const { date } = useRoute<RouteProp<LegacyRoutes, 'MyOrders'>>().params;
  const state = useMyOrdersState(date);
  return (
    <RefreshControlScrollView>
      <SectionHeader>{`Week of ${state.weekStartDate}`}</SectionHeader>
      {state.isBusy ? <Loading /> : <Orders {...state} />}
    </RefreshControlScrollView>
  );
}

function Orders({ dayExpandMap, hasFailed, onExpandToggle, orders }: MyOrdersState) {
  const days = Object.entries(orders);
  if (days.length === 0)
    return <View style={styles.middle}>{hasFailed ? <FailureLine /> : <NoOrders />}</View>;
  return days.map(([day, dayOrders]) => {
    const isOpen = dayExpandMap[day] ?? false;
    const count = Object.keys(dayOrders).length;
    const Marker = isOpen ? CaretUpIcon : CaretDownIcon;
    return (
      <Card key={day}>
        <Pressable
          accessibilityRole="button"
          aria-expanded={isOpen}
          onPress={() => onExpandToggle(day)}
          style={styles.day}
        >
          <Text style={styles.date}>
            {formatDate(day, 'ddd, M/D')}
            <Text style={styles.count}>{` (${count} ${getPluralText(count, 'Orders', 'Order')})`}</Text>
          </Text>
          <Marker color={colors.medium_slate} size={18} />
        </Pressable>
        {isOpen && <DayOrders dayOrders={dayOrders} />}
      </Card>
    );
  });
}

function NoOrders() {
  return (
    <>
      <Illustration name="nothingFound" />
      <Text style={styles.noOrders}>
        <Text style={[styles.noOrders, textStyles.bold]}>No Orders</Text>
        {' placed \n for this week'}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', flex: 1, justifyContent: 'center', paddingBottom: 48, rowGap: MARGIN },
  day: { alignItems: 'center', flexDirection: 'row', minHeight: 56, paddingHorizontal: MARGIN },
  date: { ...textStyles.heading, color: colors.dark_charcoal, flex: 1 },
  count: { ...textStyles.body, color: colors.medium_slate },
  noOrders: { color: colors.dark_charcoal, fontSize: 18, lineHeight: 24, textAlign: 'center' },
});
