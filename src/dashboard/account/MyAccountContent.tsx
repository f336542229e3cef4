import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { EnvelopeSimpleIcon } from 'phosphor-react-native/src/icons/EnvelopeSimple';
import { UserPlusIcon } from 'phosphor-react-native/src/icons/UserPlus';
import { UserSwitchIcon } from 'phosphor-react-native/src/icons/UserSwitch';
import { ScrollView, StyleSheet } from 'react-native';

import { PAGE_NAME } from '@/core/navigation/navigation';
import {
  RestrictedGuestLocationWrapper,
  RestrictedInviteColleagueWrapper,
  RestrictManagedUser,
} from '@/dashboard/common/accessWrappers';
import { PRIVACY_URL, TERMS_URL } from '@/dashboard/state/constants/menuConstants';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Loading } from '@/ui/surfaces/Loading';
import { colors } from '@/ui/theme/theme';
import { ListItem, ListMenu } from './ListMenu';
import { useMyAccountContent } from './useMyAccountContent';

const ICON = { color: colors.secondary.s900, size: 20 };

export function MyAccountContent({ isImpersonating }: { isImpersonating: boolean }) {
  const { handleContactSupport, handleLogout, isOrvaneUser, isSigningOut, navigateToRoute, openLink } =
    useMyAccountContent(isImpersonating);
  if (isSigningOut) return <Loading />;
  return (
    <ScrollView contentContainerStyle={styles.menu}>
      <ListMenu>
        <ListItem
          icon={<CalendarBlankIcon {...ICON} />}
          label="My Schedule"
          onClick={() => navigateToRoute(PAGE_NAME.myScheduleSettings)}
        />
        <RestrictManagedUser>
          <RestrictedInviteColleagueWrapper>
            <ListItem
              icon={<UserPlusIcon {...ICON} />}
              label="Invite Colleague"
              onClick={() => navigateToRoute(PAGE_NAME.inviteColleague)}
            />
          </RestrictedInviteColleagueWrapper>
        </RestrictManagedUser>
        <ListItem
          icon={<EnvelopeSimpleIcon {...ICON} />}
          label="Contact Support"
          onClick={handleContactSupport}
        />
        {isOrvaneUser && (
          <RestrictedGuestLocationWrapper>
            <ListItem
              icon={<UserSwitchIcon {...ICON} />}
              label="Impersonate"
              onClick={() => navigateToRoute(PAGE_NAME.impersonate)}
            />
          </RestrictedGuestLocationWrapper>
        )}
      </ListMenu>
      <ListMenu title="Account Settings">
        <ListItem label="Account Info" onClick={() => navigateToRoute(PAGE_NAME.accountInfo)} />
        <ListItem label="Billing Info" onClick={() => navigateToRoute(PAGE_NAME.billingInfo)} />
        <ListItem label="Notifications" onClick={() => navigateToRoute(PAGE_NAME.notifications)} />
      </ListMenu>
      <ListMenu title="More">
        <ListItem label="Terms" onClick={() => openLink(TERMS_URL)} />
        <ListItem label="Privacy" onClick={() => openLink(PRIVACY_URL)} />
      </ListMenu>
      <OvButton
        height={40}
        label={isImpersonating ? 'Exit Impersonation' : 'Sign Out'}
        onClick={handleLogout}
        style={styles.signOut}
        variant={BUTTON_TYPES.outline}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  menu: { paddingBottom: 24, paddingTop: 16, rowGap: 12 },
  signOut: { alignSelf: 'center', marginTop: 12, minWidth: '40%', paddingHorizontal: 20 },
});
