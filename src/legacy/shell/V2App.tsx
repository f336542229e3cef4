import { createNativeStackNavigator } from '@react-navigation/native-stack';

import type { AppRoutes } from '@/core/navigation/navigation';
import { screenLayout } from '@/dashboard/common/screenLayout';
import { ReminderModals } from '../meal_details/reminders/ReminderModals';
import { LeaveQuestion } from '../ordering/leaving/LeaveQuestion';
import { Profile } from './drawer/Profile';
import { MainStackScreen } from './MainStackScreen';
import { RefusalNotice } from './RefusalNotice';
import { getProfileOptions } from './screenOptions';

const Root = createNativeStackNavigator<Pick<AppRoutes, 'Main' | 'Modal'>>();
const Modal = createNativeStackNavigator<{ Profile: undefined }>();

// Don't use the system's modal: on iOS, positions inside it are measured from the sheet's corner instead of the
// window's. The list of offices would then open above its field.
const DRAWER_OPTIONS = { animation: 'slide_from_bottom' } as const;

const ModalStackScreen = () => (
  <Modal.Navigator screenLayout={screenLayout}>
    <Modal.Screen component={Profile} name="Profile" options={getProfileOptions} />
  </Modal.Navigator>
);

/** Everything that a signed-in user of the older interface sees. */
export function V2App() {
  return (
    <RefusalNotice>
      <LeaveQuestion>
        <Root.Navigator screenOptions={{ headerShown: false }}>
          <Root.Screen component={MainStackScreen} name="Main" />
          <Root.Screen component={ModalStackScreen} name="Modal" options={DRAWER_OPTIONS} />
        </Root.Navigator>
        <ReminderModals />
      </LeaveQuestion>
    </RefusalNotice>
  );
}
