import type { ReactNode } from 'react';

import { PassingNotice } from '@/dashboard/common/PassingNotice';
import { API_TIMEOUT_DEFAULT_MESSAGE } from '../constants';
import { remove_all_app_errors, selectUnsaidError } from '../state/app/appErrors';
import { useLegacyDispatch, useLegacySelector } from '../state/store';

/** Tells the user that a change was refused, if they have already left the screen that would say so. */
export function RefusalNotice({ children }: { children: ReactNode }) {
  const dispatch = useLegacyDispatch();
  const position = useLegacySelector(selectUnsaidError);
  return (
    <PassingNotice
      id={position}
      message={API_TIMEOUT_DEFAULT_MESSAGE}
      // One notice covers all changes that were refused until it disappears.
      onEnd={() => void dispatch(remove_all_app_errors())}
    >
      {children}
    </PassingNotice>
  );
}
