import { type ReactNode, useEffect, useState } from 'react';

import { catchUp } from '@/core/http/catchUp';
import { CHANGE_UNCONFIRMED, onUnconfirmedChange } from '@/core/http/lostAnswers';
import { PassingNotice } from '@/dashboard/common/PassingNotice';

/** Tells the user that the backend hasn't confirmed a change. */
export function UnconfirmedNotice({ children }: { children: ReactNode }) {
  const [since, setSince] = useState<number | null>(null);
  useEffect(
    () =>
      onUnconfirmedChange(() => {
        setSince(Date.now());
        catchUp('a change got no answer');
      }),
    [],
  );
  return (
    <PassingNotice id={since} message={CHANGE_UNCONFIRMED} onEnd={() => setSince(null)}>
      {children}
    </PassingNotice>
  );
}
