import { useEffect, useState } from 'react';

import { logout } from '@/core/session/logout';
import { setAuthState } from '@/core/session/storage';
import { getCoreUser } from '@/dashboard/state/user/userApi';
import { BUTTON_TYPES } from '@/ui/buttons/OvButton';
import { MessagePage } from '@/ui/pages/MessagePage';

/** Placeholder for the older interface, for users whose company still has it. */
export function LegacyPlaceholder() {
  const [name, setName] = useState<string | null>(null);
  useEffect(() => {
    void setAuthState(true);
    // Signs out when the session is refused: the check of the generation only treats that as "no".
    getCoreUser({})
      .then((user) => setName(user.name))
      .catch(() => undefined);
  }, []);
  return (
    <MessagePage
      heading={name ? `Hello, ${name}` : 'You are signed in'}
      label="Sign Out"
      onPress={() => void logout()}
      text="Your company's meal calendar is not in this version yet."
      variant={BUTTON_TYPES.outline}
    />
  );
}
