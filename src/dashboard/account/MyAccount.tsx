import { StyleSheet, View } from 'react-native';

import { UserInfo } from '@/dashboard/taste_profile/user/UserInfo';
import { headerEdge } from '@/ui/surfaces/ScreenHeader';
import { EnvironmentInfoModalView } from './EnvironmentInfoModalView';
import { MyAccountContent } from './MyAccountContent';
import { useMyAccountState } from './useMyAccountState';

/** The "Account" tab. */
export function MyAccount() {
  const { handleLogoClicked, isImpersonating, isPanelVisible, setIsPanelVisible } = useMyAccountState();
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <UserInfo handleLogoClicked={handleLogoClicked} onlyShowBasicInfo />
      </View>
      <MyAccountContent isImpersonating={isImpersonating} />
      <EnvironmentInfoModalView isVisible={isPanelVisible} onClose={() => setIsPanelVisible(false)} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, header: { ...headerEdge, padding: 16, zIndex: 1 } });
