import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';

import { PAGE_NAME, type SignedOutRoutes } from '@/core/navigation/navigation';
import { decodeEmailHelper, type Invitation, loadInvitation } from './invitation';

export type LandingPageProps = NativeStackScreenProps<SignedOutRoutes, 'LandingPage'>;

export function useLandingPageState({ navigation, route }: LandingPageProps) {
  const { encodedEmail, id } = route.params;
  const decodedEmail = decodeEmailHelper(encodedEmail);
  /** Null when it couldn't be loaded. */
  const [invitation, setInvitation] = useState<Invitation | null>();
  const isBusy = Boolean(id) && decodedEmail !== null && invitation === undefined;

  useEffect(() => {
    if (decodedEmail !== null) return undefined;
    // A link that starts the application opens this screen together with its navigators. They write their first state
    // after this effect, and would bring the screen back.
    const leaving = setTimeout(() => navigation.popTo(PAGE_NAME.login));
    return () => clearTimeout(leaving);
  }, [decodedEmail, navigation]);

  useEffect(() => {
    if (isBusy) loadInvitation(id, decodedEmail).then(setInvitation, () => setInvitation(null));
  }, [decodedEmail, id, isBusy]);

  const completeRegistration = () => {
    // Don't go back to the form of an earlier link: its "Back" would lead to that link's invitation.
    if (invitation && decodedEmail !== null)
      navigation.navigate(PAGE_NAME.createAccount, { ...invitation, email: decodedEmail });
  };

  return {
    completeRegistration,
    hasFailed: invitation === null,
    isBusy,
    isSaveDisabled: !invitation,
    loadAgain: () => setInvitation(undefined),
  };
}
