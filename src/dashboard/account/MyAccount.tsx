import { StyleSheet, View } from 'react-native';

import { UserInfo } from '@/dashboard/taste_profile/user/UserInfo';
import { ScreenHeader } from '@/ui/surfaces/ScreenHeader';
import { EnvironmentInfoModalView } from './EnvironmentInfoModalView';
import { MyAccountContent } from './MyAccountContent';
import { useMyAccountState } from './useMyAccountState';

/** The "Account" tab. */
export function MyAccount() {
  const { handleLogoClicked, isImpersonating, isPanelVisible, setIsPanelVisible } = useMyAccountState();
  return (
    <View style={styles.page}>
      <ScreenHeader
        borderBottomLeftRadius={20}
        borderBottomRightRadius={20}
        childrenContainerStyle={styles.headerContent}
        paddingBottom={16}
      >
        <UserInfo handleLogoClicked={handleLogoClicked} onlyShowBasicInfo />
      </ScreenHeader>
      <MyAccountContent isImpersonating={isImpersonating} />
      <EnvironmentInfoModalView isVisible={isPanelVisible} onClose={() => setIsPanelVisible(false)} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, headerContent: { flex: 1, paddingTop: 16 } });
