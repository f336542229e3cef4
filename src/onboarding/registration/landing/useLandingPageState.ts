import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';

import { PAGE_NAME, type SignedOutRoutes } from '@/core/navigation/navigation';
import { useEndHeldSession } from '../useEndHeldSession';
import { decodeEmailHelper, type Invitation, loadInvitation } from './invitation';

export type LandingPageProps = NativeStackScreenProps<SignedOutRoutes, 'LandingPage'>;

export function useLandingPageState({ navigation, route }: LandingPageProps) {
  useEndHeldSession();
  const { encodedEmail, id } = route.params;
  const decodedEmail = decodeEmailHelper(encodedEmail);
  const [loaded, setLoaded] = useState<Invitation & { email: string; id: string }>();
  // What was loaded for an earlier link says nothing about this one.
  const invitation = loaded?.id === id && loaded?.email === decodedEmail ? loaded : undefined;
  const isBusy = Boolean(id) && decodedEmail !== null && !invitation;

  useEffect(() => {
    // Through the screen's own navigator: the application's isn't ready yet when the link started it.
    if (decodedEmail === null) navigation.popTo(PAGE_NAME.login);
  }, [decodedEmail, navigation]);

  useEffect(() => {
    if (!isBusy) return undefined;
    let isCurrent = true;
    void loadInvitation(id, decodedEmail).then((answers) => {
      if (isCurrent) setLoaded({ ...answers, email: decodedEmail, id });
    });
    return () => {
      isCurrent = false;
    };
  }, [decodedEmail, id, isBusy]);

  const completeRegistration = () => {
    if (!invitation?.locations) return;
    const { email, isRestrictedView, locations, loginMethod } = invitation;
    // Not back to the form of an earlier link, whose "Back" would lead to the earlier invitation.
    navigation.navigate(PAGE_NAME.createAccount, { email, isRestrictedView, locations, loginMethod });
  };

  return {
    completeRegistration,
    hasFailed: invitation?.locations === null,
    isBusy,
    isSaveDisabled: !invitation?.locations?.length,
    loadAgain: () => setLoaded(undefined),
  };
}
