import { createNativeStackNavigator } from '@react-navigation/native-stack';

import type { AppRoutes } from '@/core/navigation/navigation';
import { ReminderModals } from '../meal_details/reminders/ReminderModals';
import { Profile } from './drawer/Profile';
import { MainStackScreen } from './MainStackScreen';
import { getProfileOptions } from './screenOptions';

const Root = createNativeStackNavigator<Pick<AppRoutes, 'Main' | 'Modal'>>();
const Modal = createNativeStackNavigator<{ Profile: undefined }>();

const ModalStackScreen = () => (
  <Modal.Navigator>
    <Modal.Screen component={Profile} name="Profile" options={getProfileOptions} />
  </Modal.Navigator>
);

/** Everything that a signed-in user of the older generation sees. */
export function V2App() {
  return (
    <>
      <Root.Navigator screenOptions={{ headerShown: false }}>
        <Root.Screen component={MainStackScreen} name="Main" />
        <Root.Screen component={ModalStackScreen} name="Modal" options={{ presentation: 'modal' }} />
      </Root.Navigator>
      <ReminderModals />
    </>
  );
}
