import { type NavigationProp, type RouteProp, useNavigation, useRoute } from '@react-navigation/native';

import type { AppRoutes, RouteName } from '../core/navigation';

interface CustomRouter {
  navigation: NavigationProp<AppRoutes>;
  route: RouteProp<AppRoutes, RouteName>;
}

/** The navigation and the current route of the screen that the calling view belongs to. */
export function useCustomRouter(): CustomRouter {
  return {
    navigation: useNavigation<NavigationProp<AppRoutes>>(),
    route: useRoute<RouteProp<AppRoutes, RouteName>>(),
  };
}
