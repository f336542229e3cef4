import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import type { RequestOptions } from '@/core/http/http';
import { useIsMounted } from '@/ui/useIsMounted';
import { getUsersForImpersonate, type ImpersonationCandidate } from './impersonationApi';
import { startImpersonation } from './impersonationSteps';

/**
 * Searches users and starts the impersonation, for both interfaces. Of several failed searches in a row, only the first
 * calls `onFailure`.
 */
export function useImpersonation(cookies: RequestOptions['cookies'], onFailure: (error: unknown) => void) {
  const [failedStep, setFailedStep] = useState<'search' | 'start' | null>(null);
  const [users, setUsers] = useState<ImpersonationCandidate[] | null>(null);
  const [isSearching, setIsSearching] = useState(false);
  const [isStarting, setIsStarting] = useState(false);
  const newestSearch = useRef(0);
  const isFailureTold = useRef(false);
  const isShown = useIsMounted();
  const candidate = users?.find(({ isSelected }) => isSelected);

  /** Ignores all answers but the newest: a late one would swap the rows while the user is about to tap. */
  const fetchUsers = async (query: string) => {
    newestSearch.current += 1;
    const search = newestSearch.current;
    setIsSearching(true);
    const outcome = await getUsersForImpersonate({ cookies, query }).then(
      (found) => ({ found }),
      (error: unknown) => ({ error }),
    );
    if (search !== newestSearch.current || !isShown()) return;
    setIsSearching(false);
    if ('found' in outcome) setUsers(outcome.found);
    else if (!isFailureTold.current) onFailure(outcome.error);
    setFailedStep('error' in outcome ? 'search' : null);
    // Without a network the search fails at every letter, but one message is enough.
    isFailureTold.current = 'error' in outcome;
  };

  const handleCheckbox = (id: string) => {
    // The session of the selected user has already been requested.
    if (isStarting) return;
    // The keyboard covers the button.
    Keyboard.dismiss();
    setUsers((shown) => shown && toggleSelection(shown, id));
  };

  const handleImpersonate = () => {
    if (!candidate || isStarting) return;
    setFailedStep(null);
    // Stays busy until the restart has replaced the screen.
    setIsStarting(true);
    startImpersonation({ candidate, cookies, isStillWanted: isShown }).catch((error: unknown) => {
      setIsStarting(false);
      setFailedStep('start');
      onFailure(error);
    });
  };

  return {
    failedStep,
    fetchUsers,
    handleCheckbox,
    handleImpersonate,
    isImpersonateDisabled: !candidate,
    isSearching,
    isStarting,
    users,
  };
}

/** At most one is selected. The others keep their records, so their rows aren't drawn again. */
const toggleSelection = (users: ImpersonationCandidate[], id: string) =>
  users.map((user) => (user.id === id || user.isSelected ? { ...user, isSelected: !user.isSelected } : user));
