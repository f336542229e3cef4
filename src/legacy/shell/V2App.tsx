import { createNativeStackNavigator } from '@react-navigation/native-stack';

import type { AppRoutes } from '@/core/navigation/navigation';
import { MainStackScreen } from './MainStackScreen';

const Root = createNativeStackNavigator<Pick<AppRoutes, 'Main' | 'Modal'>>();

/** Everything that a signed-in user of the older generation sees. */
export function V2App() {
  return (
    <>
      <Root.Navigator screenOptions={{ headerShown: false }}>
        <Root.Screen component={MainStackScreen} name="Main" />
      </Root.Navigator>
    </>
  );
}
