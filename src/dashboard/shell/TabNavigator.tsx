import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { PAGE_NAME, type TabRoutes } from '@/core/navigation/navigation';
import { CalendarScreen } from '@/dashboard/calendar/CalendarScreen';
import { screenLayout } from '@/dashboard/common/screenLayout';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { selectUserLocationsState } from '@/dashboard/common/useUserLocationsState';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { triggerVibration } from '@/ui/haptics';
import { preloadMotion } from '@/ui/overlays/overlayMotion';
import { useReload } from '@/ui/pages/useReload';
import { colors, textStyles } from '@/ui/theme/theme';
import { OrdersTabButton } from './OrdersTabButton';
import { reloadProfile } from './reloadProfile';
import { tabScreens } from './screens';
import { getTabOptions } from './tabIcons';
import { useResumeNavigation } from './useResumeNavigation';

/** Leaves the calendar time to load and to draw its first dishes. */
const PRELOAD_MS = 1_500;

const Tabs = createBottomTabNavigator<TabRoutes>();

const { generalNav } = V3_TRACKING_EVENTS;

const getListeners = (track: ReturnType<typeof useTrackAnalytics>, eventName: string) => ({
  tabPress: () => {
    void track(eventName);
    triggerVibration();
  },
});

export function TabNavigator() {
  const dispatch = useV3Dispatch();
  const track = useTrackAnalytics();
  const isUserRfOnly = useV3Selector((state) => selectUserLocationsState(state).isUserRfOnly);
  const isUserGuestOnly = useV3Selector((state) => selectUserLocationsState(state).isUserGuestOnly);
  useResumeNavigation();
  // The profile has the number of upcoming orders, which the "Orders" tab shows.
  useReload(true, () => dispatch(reloadProfile));
  useEffect(() => {
    const preload = setTimeout(preloadMotion, PRELOAD_MS);
    return () => clearTimeout(preload);
  }, []);
  return (
    <Tabs.Navigator
      // The root view already respects the safe area.
      safeAreaInsets={{ bottom: 0, left: 0, right: 0, top: 0 }}
      screenLayout={screenLayout}
      screenOptions={({ route }) => ({
        ...getTabOptions(route),
        headerShown: false,
        sceneStyle: styles.screen,
        tabBarActiveTintColor: colors.primary.p500,
        // Android would scale the labels with the system's text size, and cut them off.
        tabBarAllowFontScaling: false,
        tabBarIconStyle: styles.icon,
        tabBarInactiveTintColor: colors.secondary.s600,
        tabBarLabelPosition: 'below-icon',
        tabBarLabelStyle: styles.label,
        tabBarStyle: styles.bar,
      })}
    >
      <Tabs.Screen
        component={CalendarScreen}
        listeners={getListeners(track, generalNav.calendarClickOnLeftRail)}
        name={PAGE_NAME.calendar}
      />
      {!isUserRfOnly && (
        <Tabs.Screen
          getComponent={tabScreens.Orders}
          listeners={getListeners(track, generalNav.ordersClickOnLeftRail)}
          name={PAGE_NAME.orders}
          options={{ tabBarButton: (button) => <OrdersTabButton {...button} /> }}
        />
      )}
      {!isUserGuestOnly && (
        <Tabs.Screen
          getComponent={tabScreens[PAGE_NAME.tasteProfile]}
          listeners={getListeners(track, generalNav.tasteProfileClickOnLeftRail)}
          name={PAGE_NAME.tasteProfile}
        />
      )}
      <Tabs.Screen
        getComponent={tabScreens.Account}
        listeners={getListeners(track, generalNav.myAccountClickOnLeftRail)}
        name={PAGE_NAME.account}
      />
    </Tabs.Navigator>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: colors.background.b50 },
  bar: {
    backgroundColor: colors.background.b0,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    borderTopWidth: 0,
    boxShadow: '0px -3px 10px rgba(26, 26, 26, 0.1)',
    height: 56,
  },
  // Extends to the bar's edge, over the padding of the navigation library.
  icon: { height: 34, marginTop: -5, width: '66%' },
  label: { ...textStyles.captionLabel, fontWeight: 'normal' },
});
