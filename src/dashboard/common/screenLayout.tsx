import { type NavigationProp, type ParamListBase, StackActions } from '@react-navigation/native';
import type { ReactElement } from 'react';

import { ErrorBoundary } from '@/ui/pages/ErrorBoundary';
import { StartAgainPage } from '@/ui/pages/StartAgainPage';

interface Screen {
  children: ReactElement;
  navigation: Pick<NavigationProp<ParamListBase>, 'canGoBack' | 'dispatch' | 'getState' | 'goBack'>;
  options: { headerShown?: boolean };
}

/** A way back for screens that draw their own header, because a failed one has lost its back button. */
function getWayBack({ navigation, options }: Screen) {
  const { routeNames, type } = navigation.getState();
  if (type !== 'stack' || options.headerShown !== false) return undefined;
  if (navigation.canGoBack()) return navigation.goBack;
  // A link may have opened the screen without the tabs below it.
  return routeNames.includes('Tabs') ? () => navigation.dispatch(StackActions.replace('Tabs')) : undefined;
}

/** For a navigator: if one screen can't be drawn, the tabs and the other screens still work. */
export const screenLayout = (screen: Screen) => (
  <ErrorBoundary renderFailure={() => <StartAgainPage onBack={getWayBack(screen)} />}>
    {screen.children}
  </ErrorBoundary>
);
