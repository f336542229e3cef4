import { type NavigationProp, type ParamListBase, StackActions } from '@react-navigation/native';
import type { ReactElement } from 'react';

import { ErrorBoundary } from '@/ui/pages/ErrorBoundary';
import { StartAgainPage } from '@/ui/pages/StartAgainPage';

interface Screen {
  children: ReactElement;
  navigation: Pick<NavigationProp<ParamListBase>, 'canGoBack' | 'dispatch' | 'getState' | 'goBack'>;
  options: { headerShown?: boolean };
}

/** For a screen whose own header had the arrow. */
function getWayBack({ navigation, options }: Screen) {
  const { routeNames, type } = navigation.getState();
  if (type !== 'stack' || options.headerShown !== false) return undefined;
  if (navigation.canGoBack()) return navigation.goBack;
  // A link may have opened the screen without the tabs below it.
  return routeNames.includes('Tabs') ? () => navigation.dispatch(StackActions.replace('Tabs')) : undefined;
}

/** For a navigator: a screen that can't be drawn leaves the others and the tabs. */
export const screenLayout = (screen: Screen) => (
  <ErrorBoundary renderFailure={() => <StartAgainPage onBack={getWayBack(screen)} />}>
    {screen.children}
  </ErrorBoundary>
);
