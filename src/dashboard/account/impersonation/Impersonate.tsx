import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { UserSwitchIcon } from 'phosphor-react-native/src/icons/UserSwitch';
import { StyleSheet, View } from 'react-native';

import { selectIsUserOrvaneUser } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvInput } from '@/ui/fields/OvInput';
import { Card } from '@/ui/surfaces/Card';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors, fontFamilies } from '@/ui/theme/theme';
import { AccountPage } from '../AccountPage';
import { formStyles } from '../formStyles';
import { CandidateList, IMPERSONATION_NOTICE } from './CandidateList';
import { useImpersonateContent } from './useImpersonateContent';
import { UserRow } from './UserRow';

/** Lets the operator's staff see the application as another user sees it. */
export function Impersonate() {
  const isOrvaneUser = useV3Selector(selectIsUserOrvaneUser);
  return <AccountPage title="Impersonate">{isOrvaneUser && <ImpersonateContent />}</AccountPage>;
}

function ImpersonateContent() {
  const {
    fetchUsers,
    handleCheckbox,
    handleImpersonate,
    isImpersonateDisabled,
    isSearching,
    isStarting,
    users,
  } = useImpersonateContent();
  return (
    <>
      <CandidateList
        contentContainerStyle={styles.list}
        renderUser={(user) => <UserRow handleCheckbox={handleCheckbox} user={user} />}
        search={<Search isSearching={isSearching} onChangeText={(text) => void fetchUsers(text)} />}
        users={users}
      />
      <View style={styles.footer}>
        <OvButton
          disabled={isImpersonateDisabled || isStarting}
          height={48}
          isLoading={isStarting}
          label="Impersonate"
          onClick={handleImpersonate}
          variant={BUTTON_TYPES.primary}
        />
      </View>
    </>
  );
}

function Search({
  isSearching,
  onChangeText,
}: {
  isSearching: boolean;
  onChangeText: (text: string) => void;
}) {
  return (
    <>
      <Card style={[formStyles.card, styles.notice]}>
        <UserSwitchIcon color={colors.secondary.s900} size={24} />
        <Text style={styles.noticeText}>{IMPERSONATION_NOTICE}</Text>
      </Card>
      <View style={styles.field}>
        <OvInput
          enterKeyHint="search"
          keyboardType="email-address"
          onChangeText={onChangeText}
          placeholder="Email"
          rightIcon={
            <View style={styles.fieldIcon}>
              {isSearching ? (
                <Loading size="small" />
              ) : (
                <MagnifyingGlassIcon color={colors.secondary.s600} size={20} />
              )}
            </View>
          }
          width="100%"
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  list: { paddingVertical: 16 },
  notice: { alignItems: 'center', rowGap: 8 },
  noticeText: {
    color: colors.secondary.s700,
    fontFamily: fontFamilies.MetricRegularItalic,
    lineHeight: 20,
    textAlign: 'center',
  },
  field: { marginBottom: 4, marginHorizontal: 10, marginTop: 12 },
  fieldIcon: { alignItems: 'center', height: 32, justifyContent: 'center', width: 32 },
  footer: { backgroundColor: colors.background.b0, paddingHorizontal: 16, paddingVertical: 12 },
});
