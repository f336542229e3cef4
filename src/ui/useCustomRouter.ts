import { type NavigationProp, type RouteProp, useNavigation, useRoute } from '@react-navigation/native';

import type { AppRoutes, RouteName } from '@/core/navigation/navigation';

interface CustomRouter {
  navigation: NavigationProp<AppRoutes>;
  route: RouteProp<AppRoutes, RouteName>;
}

/** The navigation and the route of the screen that contains the calling view. */
export function useCustomRouter(): CustomRouter {
  return {
    navigation: useNavigation<NavigationProp<AppRoutes>>(),
    route: useRoute<RouteProp<AppRoutes, RouteName>>(),
  };
}
