import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import type { UpcomingOrder } from '@/dashboard/data/orders/ordersFormatters';
import { CONTROLS_HEIGHT } from '../ControlStrip';
import { DayRowHeader } from '../DayRowHeader';
import { groupByMealTypeAndLocation } from '../grouping';
import { LocationOrdersHeader } from '../LocationOrdersHeader';
import { ReloadableList } from '../ReloadableList';
import { WeekList } from '../WeekList';
import { OrderItem } from './OrderItem';
import { PickupCodesModal } from './PickupCodesModal';
import { useUpcomingOrdersState } from './useUpcomingOrdersState';

/** Everything that the user has ordered from today on. */
export function UpcomingOrders() {
  const { hasFailed, interval, isLoading, orders, refreshData } = useUpcomingOrdersState();
  return (
    <>
      <ReloadableList isLoading={isLoading}>
        <WeekList
          days={orders}
          emptyStyle={styles.empty}
          emptyText="No upcoming orders"
          hasFailed={hasFailed}
          interval={interval}
          isLoading={isLoading}
          onRefresh={refreshData}
          renderDay={(day, dayOrders) => <UpcomingDay day={day} key={day} orders={dayOrders} />}
        />
      </ReloadableList>
      <PickupCodesModal />
    </>
  );
}

function UpcomingDay({ day, orders }: { day: string; orders: UpcomingOrder[] }) {
  return (
    <View style={styles.day}>
      <DayRowHeader count={orders.length} day={day} showOrderSummaryButton />
      <View style={styles.sections}>
        {groupByMealTypeAndLocation(orders, ({ locationId }) => locationId).map((section) => {
          const [{ locationId, locationName, mealType }] = section;
          return (
            <Fragment key={`${mealType} ${locationId}`}>
              <LocationOrdersHeader locationName={locationName} mealType={mealType} />
              {section.map((order, index) => (
                // Orders come without an id, and a new list is drawn anew.
                <OrderItem key={index} order={order} />
              ))}
            </Fragment>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // The other two tabs have controls above their lists. With this space, the picture of an empty list is at the same
  // height on all three.
  empty: { paddingTop: CONTROLS_HEIGHT },
  day: { paddingBottom: 16, rowGap: 4 },
  sections: { rowGap: 10 },
});
