import { type NavigationProp, type ParamListBase, StackActions } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { useDispatch } from 'react-redux';

import { catchUp } from '@/core/http/catchUp';
import { dropLoaded } from '@/core/resetState';
import { BUTTON_TYPES } from '@/ui/buttons/OvButton';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { ErrorBoundary } from '@/ui/pages/ErrorBoundary';
import { MessagePage } from '@/ui/pages/MessagePage';
import { StartAgainPage } from '@/ui/pages/StartAgainPage';

interface Screen {
  children: ReactElement;
  navigation: Pick<NavigationProp<ParamListBase>, 'canGoBack' | 'dispatch' | 'getState' | 'goBack'>;
  options: { headerShown?: boolean };
  route: { name: string };
}

/** For a screen whose own header had the arrow. */
function getWayBack({ navigation, options }: Screen) {
  const { routeNames, type } = navigation.getState();
  if (type !== 'stack' || options.headerShown !== false) return undefined;
  if (navigation.canGoBack()) return navigation.goBack;
  // A link may have opened the screen without the tabs below it.
  return routeNames.includes('Tabs') ? () => navigation.dispatch(StackActions.replace('Tabs')) : undefined;
}

function ScreenWithBoundary(screen: Screen) {
  const { children, route } = screen;
  const dispatch = useDispatch();
  const loadAgain = () => {
    dispatch(dropLoaded(route.name));
    // Other screens may show some of it too.
    catchUp("a screen couldn't be drawn");
    noteChangeUnderFinger();
  };
  return (
    <ErrorBoundary
      renderFailure={(drawAgain, hasFailedAgain) =>
        hasFailedAgain ? (
          <StartAgainPage onBack={getWayBack(screen)} />
        ) : (
          <MessagePage
            heading="Something went wrong."
            label="Load again"
            onBack={getWayBack(screen)}
            onPress={() => {
              loadAgain();
              drawAgain();
            }}
            text="We have informed our team."
            variant={BUTTON_TYPES.primary}
          />
        )
      }
    >
      {children}
    </ErrorBoundary>
  );
}

/** For a navigator: a screen that can't be drawn leaves the others and the tabs. */
export const screenLayout = (screen: Screen) => <ScreenWithBoundary {...screen} />;
