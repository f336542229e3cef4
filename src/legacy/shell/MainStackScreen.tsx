/*
 * Builds the main stack from the products the user has, and starts the set-up of the app when it
 * mounts. While the store knows of neither product, only the start screen exists. As soon as one
 * is known, the product's screens and the shared ones replace it, with Pantrio's before those of
 * catering.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import { screenLayout } from '@/dashboard/common/screenLayout';
import { useReload } from '@/ui/pages/useReload';
import { colors } from '@/ui/theme/legacyTheme';
import { selectHasCatering, selectHasPantrio } from '../state/app/header';
import { mobile_dashboard_app_set_up } from '../state/app/setUp';
import { checkOffices } from '../state/app/userOperations';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import { cateringScreens, type MainScreens, pantrioScreens, sharedScreens, startScreen } from './mainScreens';

const Stack = createNativeStackNavigator<LegacyRoutes>();

/**
 * This is a plain function and not a component, because a navigator accepts only screens, groups
 * and fragments as children. The entries keep the order in which they were written, which decides
 * the first screen. `getComponent` is called only when a screen is rendered, so its module can
 * load late.
 */
const renderScreens = (screens: MainScreens) =>
  Object.entries(screens).map(([name, [getComponent, options]]) => (
    <Stack.Screen
      getComponent={getComponent}
      key={name}
      name={name as keyof LegacyRoutes}
      options={options}
    />
  ));

/** The screens of the user's products. The stack starts with the first one. */
export function MainStackScreen() {
  const dispatch = useLegacyDispatch();
  const hasPantrio = useLegacySelector(selectHasPantrio);
  const hasCatering = useLegacySelector(selectHasCatering);
  useEffect(() => {
    // Not awaited: the stack shows the start screen meanwhile and changes when the products reach
    // the store.
    void dispatch(mobile_dashboard_app_set_up());
  }, [dispatch]);
  useReload(hasPantrio || hasCatering, () => dispatch(checkOffices()));
  return (
    <Stack.Navigator screenLayout={screenLayout} screenOptions={{ contentStyle: styles.screen }}>
      {hasPantrio && renderScreens(pantrioScreens)}
      {hasCatering && renderScreens(cateringScreens)}
      {renderScreens(hasPantrio || hasCatering ? sharedScreens : startScreen)}
    </Stack.Navigator>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: colors.bgShaded } });
