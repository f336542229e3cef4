import type { ReactNode } from 'react';

import { PassingNotice } from '@/dashboard/common/PassingNotice';
import { API_TIMEOUT_DEFAULT_MESSAGE } from '../constants';
import { remove_all_app_errors, selectUnsaidError } from '../state/app/appErrors';
import { useLegacyDispatch, useLegacySelector } from '../state/store';

/** Tells that a change was refused whose page has been left. */
export function RefusalNotice({ children }: { children: ReactNode }) {
  const dispatch = useLegacyDispatch();
  const position = useLegacySelector(selectUnsaidError);
  return (
    <PassingNotice
      id={position}
      message={API_TIMEOUT_DEFAULT_MESSAGE}
      // One notice tells of all that were refused until then.
      onEnd={() => void dispatch(remove_all_app_errors())}
    >
      {children}
    </PassingNotice>
  );
}
