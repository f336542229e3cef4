import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import type { RequestOptions } from '@/core/http/http';
import { useIsMounted } from '@/ui/useIsMounted';
import { getUsersForImpersonate, type ImpersonationCandidate } from './impersonationApi';
import { startImpersonation } from './impersonationSteps';

/** The search, the choice and the start, for both generations. `onFailure` hears once of a run of failed searches. */
export function useImpersonation(cookies: RequestOptions['cookies'], onFailure: (error: unknown) => void) {
  const [failedStep, setFailedStep] = useState<'search' | 'start' | null>(null);
  const [users, setUsers] = useState<ImpersonationCandidate[] | null>(null);
  const [isSearching, setIsSearching] = useState(false);
  const [isStarting, setIsStarting] = useState(false);
  const newestSearch = useRef(0);
  const isFailureTold = useRef(false);
  const isShown = useIsMounted();
  const candidate = users?.find(({ isSelected }) => isSelected);

  /** Only the answer to the newest text counts: a late one would swap the rows under the finger. */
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
    // Without a network every letter fails.
    isFailureTold.current = 'error' in outcome;
  };

  const handleCheckbox = (id: string) => {
    // The tick stays with the user whose session is on its way.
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
