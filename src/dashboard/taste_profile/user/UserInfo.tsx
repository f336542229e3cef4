import { Pressable, StyleSheet, View } from 'react-native';

import {
  RestrictedGuestLocationWrapper,
  RestrictedProfileBuilderWrapper,
} from '@/dashboard/common/accessWrappers';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { UserPreferencesSection } from './UserPreferencesSection';
import { UserProfileBuilderLinkButton } from './UserProfileBuilderLinkButton';
import { useUserInfo } from './useUserInfo';

interface UserInfoProps {
  /** Leaves out the section with restrictions and portions. */
  onlyShowBasicInfo?: boolean;
  handleLogoClicked?: () => void;
}

/** The signed-in user's name, with the way to the profile builder. */
export function UserInfo({ onlyShowBasicInfo = false, handleLogoClicked }: UserInfoProps) {
  const { shortUserName, user } = useUserInfo();
  return (
    <View>
      <View style={styles.person}>
        {/* Not a button: what its taps open is meant for support. */}
        <Pressable
          aria-hidden
          onPress={handleLogoClicked}
          style={styles.badge}
          tabIndex={-1}
          testID="user-badge"
        >
          <Text selectable={false} style={styles.initials}>
            {shortUserName}
          </Text>
        </Pressable>
        <Text numberOfLines={2} style={styles.name}>
          {user.name}
        </Text>
      </View>
      <RestrictedProfileBuilderWrapper>
        <RestrictedGuestLocationWrapper>
          <UserProfileBuilderLinkButton />
        </RestrictedGuestLocationWrapper>
        {!onlyShowBasicInfo && <UserPreferencesSection />}
      </RestrictedProfileBuilderWrapper>
    </View>
  );
}

/** About the lightest violet on which white initials can still be read. */
const BADGE_COLOR = '#9580F0';

const styles = StyleSheet.create({
  person: { alignItems: 'center', columnGap: 12, flexDirection: 'row', paddingVertical: 6 },
  badge: {
    alignItems: 'center',
    backgroundColor: BADGE_COLOR,
    borderRadius: 25,
    cursor: 'auto',
    height: 50,
    justifyContent: 'center',
    width: 50,
  },
  initials: { ...textStyles.label, color: colors.secondary.s0, fontSize: 24, letterSpacing: -0.5 },
  name: { ...textStyles.title, flex: 1, lineHeight: 25 },
});
