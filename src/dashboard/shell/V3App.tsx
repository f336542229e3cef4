import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { type AppRoutes, type DashboardRoutes, PAGE_NAME } from '@/core/navigation/navigation';
import { PrimaryLocationSelectionModal } from '@/dashboard/account/schedule/primary_location/PrimaryLocationSelectionModal';
import { screenLayout } from '@/dashboard/common/screenLayout';
import { selectMayBeReminded } from '@/dashboard/common/usePreferenceProfileReminderModalState';
import { BillingModalWrapper } from '@/dashboard/menu/billing/BillingModal';
import { OrderConflictWarningModal } from '@/dashboard/menu/ordering/OrderConflictWarningModal';
import { PTHybridOrderingWarningModal } from '@/dashboard/menu/ordering/PTHybridOrderingWarningModal';
import { selectMetaTags } from '@/dashboard/state/tags/metaTagsSelectors';
import {
  selectDashboardVisited,
  selectMustChoosePrimaryLocation,
  selectUserCompanyInfoAssignedLocations,
} from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { Intro } from '@/ui/pages/Intro';
import { colors } from '@/ui/theme/theme';
import { V3MobileDashboardAppSetUp } from './dashboardSetUp';
import { DietaryPreferencesModal } from './DietaryPreferencesModal';
import { ErrorAlerter, ErrorToastsAboveOverlays } from './ErrorAlerter';
import { FindMyOrder } from './FindMyOrder';
import { FirstTimeExperienceModal } from './FirstTimeExperienceModal';
import { OrderedPlacedModal } from './OrderedPlacedModal';
import { PreferenceProfileReminderModal } from './PreferenceProfileReminderModal';
import { screensAboveTabs } from './screens';
import { TabNavigator } from './TabNavigator';

const Stack = createNativeStackNavigator<DashboardRoutes & Pick<AppRoutes, 'Main'>>();

const routesAboveTabs = Object.keys(screensAboveTabs) as (keyof typeof screensAboveTabs)[];

/** These screens have gestures of their own, which the gesture for going back would disturb. */
const routesWithOwnGestures = new Set<string>([PAGE_NAME.mealDetails, PAGE_NAME.preferenceSurvey]);

const LoadingScreen = () => <Intro />;

const selectIsAppLoaded = (state: V3State) =>
  selectUserCompanyInfoAssignedLocations(state).length > 0 &&
  Object.keys(selectMetaTags(state).allergen).length > 0;

/** Sets the dashboard up once. */
export function useV3AppState() {
  const dispatch = useV3Dispatch();
  useEffect(() => {
    void dispatch(V3MobileDashboardAppSetUp());
  }, [dispatch]);
  return {
    dashboardVisited: useV3Selector(selectDashboardVisited),
    isAppLoaded: useV3Selector(selectIsAppLoaded),
  };
}

/**
 * Asks only one thing at a start. If that is the primary location, the reminder of an unfinished profile waits for the
 * next start.
 */
function StartPrompt() {
  const [asksForLocation] = useState(useV3Selector(selectMustChoosePrimaryLocation));
  // Decided only once, because a complete profile counts as unfinished while the user goes through the profile builder
  // again.
  const [isReminded] = useState(useV3Selector(selectMayBeReminded));
  if (asksForLocation) return <PrimaryLocationSelectionModal />;
  return isReminded && <PreferenceProfileReminderModal />;
}

/** Modals that can interrupt an order, wherever it is placed. */
const OrderWarnings = () => (
  <>
    <BillingModalWrapper />
    <PTHybridOrderingWarningModal />
    <OrderConflictWarningModal />
  </>
);

/** Everything that a signed-in user sees: the tabs, the screens above them, and the global overlays. */
export function V3App() {
  const { dashboardVisited, isAppLoaded } = useV3AppState();
  return (
    <View style={styles.dashboard}>
      <ErrorToastsAboveOverlays>
        <Stack.Navigator
          screenLayout={screenLayout}
          screenOptions={{ contentStyle: styles.screen, headerShown: false }}
        >
          {isAppLoaded ? (
            <>
              <Stack.Screen component={TabNavigator} name="Tabs" />
              {routesAboveTabs.map((name) => (
                <Stack.Screen
                  getComponent={screensAboveTabs[name]}
                  key={name}
                  name={name}
                  options={{ gestureEnabled: !routesWithOwnGestures.has(name) }}
                />
              ))}
              <Stack.Screen component={FindMyOrder} name="Main" />
            </>
          ) : (
            <Stack.Screen component={LoadingScreen} name="Loading" />
          )}
        </Stack.Navigator>
        {isAppLoaded && (
          <>
            <FirstTimeExperienceModal dashboardVisited={dashboardVisited} />
            <OrderedPlacedModal />
            {dashboardVisited && <StartPrompt />}
            <DietaryPreferencesModal />
          </>
        )}
        <ErrorAlerter />
        {isAppLoaded && <OrderWarnings />}
      </ErrorToastsAboveOverlays>
    </View>
  );
}

const styles = StyleSheet.create({
  dashboard: { flex: 1 },
  screen: { backgroundColor: colors.background.b50 },
});
