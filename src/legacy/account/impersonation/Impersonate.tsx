/*
 * Lets staff search for a user by email, pick one and start a session as that user. The search,
 * the selection and the start are all handled by useImpersonation, whose state this code spreads
 * over the list, the search card and the footer. Users who aren't staff get nothing at all.
 */
import { StyleSheet, View } from 'react-native';

import { CandidateList, IMPERSONATION_NOTICE } from '@/dashboard/account/impersonation/CandidateList';
import { useImpersonation } from '@/dashboard/account/impersonation/useImpersonation';
import { isOrvaneUser } from '@/dashboard/state/user/staff';
import { Input } from '@/ui/fields/Input';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { add_app_error } from '../../state/app/appErrors';
import { selectCookies, selectUser } from '../../state/app/user';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { PillButton } from '../../widgets/buttons/PillButton';
import { FailureLine } from '../../widgets/FailureLine';
import { footerStyle } from '../../widgets/footerStyle';
import { CARD_GAP, MARGIN } from '../../widgets/spacing';
import { formStyles } from '../parts/formStyles';
import { User } from './User';

/** Lets the operator's staff use the app as another user. */
export function Impersonate() {
  // The check stands in a component of its own, so for other users the hooks of UserChoice never
  // run.
  return useLegacySelector((state) => isOrvaneUser(selectUser(state).email)) ? <UserChoice /> : null;
}

function UserChoice() {
  const dispatch = useLegacyDispatch();
  // The hook gets the cookies and an error handler from outside, which ties it to the legacy store
  // without importing it.
  const choice = useImpersonation(
    useLegacySelector(selectCookies),
    (error) => void dispatch(add_app_error(error)),
  );
  // A failure is shown where it arose: "search" puts the line into the search card, and "start"
  // puts it above the button.
  const { failedStep, handleCheckbox, isSearching, isStarting, users } = choice;
  return (
    <>
      <CandidateList
        contentContainerStyle={styles.list}
        renderUser={(user) => <User handleCheckbox={handleCheckbox} item={user} />}
        search={
          <Search
            hasFailed={failedStep === 'search'}
            isSearching={isSearching}
            onChange={(text) => void choice.fetchUsers(text)}
          />
        }
        users={users}
      />
      <View style={styles.footer}>
        {failedStep === 'start' && <FailureLine style={formStyles.failure} />}
        <PillButton
          isDisabled={choice.isImpersonateDisabled || isStarting}
          label="Impersonate"
          onPress={choice.handleImpersonate}
          style={styles.button}
        />
      </View>
      <LoadingOverlay isVisible={isStarting} label="Signing in" />
    </>
  );
}

/**
 * The search card has no state of its own. It passes each change of the text up and gets back
 * whether a search is running or has failed.
 */
interface SearchProps {
  hasFailed: boolean;
  isSearching: boolean;
  onChange: (text: string) => void;
}

/**
 * The input is marked valid throughout, because a partial address is a proper search text.
 */
function Search({ hasFailed, isSearching, onChange }: SearchProps) {
  return (
    <Card style={styles.search}>
      <Text style={styles.intro}>{IMPERSONATION_NOTICE}</Text>
      <View>
        <Input
          autoCapitalize="none"
          autoCorrect={false}
          enterKeyHint="search"
          keyboardType="email-address"
          label="User"
          onChange={onChange}
          placeholder="Enter Email"
          valid
        />
        {isSearching && (
          <View style={styles.spinner}>
            <Loading size="small" />
          </View>
        )}
      </View>
      {hasFailed && <FailureLine style={formStyles.field} />}
    </Card>
  );
}

/**
 * The spinner lies over the right end of the input and lets touches through, so the field can
 * still be tapped during a search. Being absolute, it doesn't move the layout when it comes and
 * goes.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: MARGIN, paddingTop: CARD_GAP },
  search: { marginBottom: CARD_GAP, paddingHorizontal: MARGIN, paddingTop: MARGIN },
  intro: { color: colors.medium_slate, lineHeight: 20, marginBottom: MARGIN },
  spinner: { height: 44, pointerEvents: 'none', position: 'absolute', right: 0, width: 44 },
  footer: { ...footerStyle, paddingHorizontal: MARGIN, paddingVertical: CARD_GAP },
  button: { backgroundColor: colors.lipstick, borderColor: colors.lipstick },
});
