import type { ReactNode } from 'react';

import { PassingNotice } from '@/dashboard/common/PassingNotice';
import { API_TIMEOUT_DEFAULT_MESSAGE } from '../constants';
import { remove_app_error, selectUnsaidError } from '../state/app/appErrors';
import { useLegacyDispatch, useLegacySelector } from '../state/store';

/** Tells that a change was refused whose page has been left. */
export function RefusalNotice({ children }: { children: ReactNode }) {
  const dispatch = useLegacyDispatch();
  const position = useLegacySelector(selectUnsaidError);
  return (
    <PassingNotice
      id={position}
      message={API_TIMEOUT_DEFAULT_MESSAGE}
      onEnd={() => position !== null && void dispatch(remove_app_error(position))}
    >
      {children}
    </PassingNotice>
  );
}
