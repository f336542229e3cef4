import { useEffect, useState } from 'react';

import { logout } from '../../core/logout';
import { setAuthState } from '../../core/storage';
import { getCoreUser } from '../../dashboard/state/userApi';
import { MessagePage } from '../../ui/MessagePage';
import { BUTTON_TYPES } from '../../ui/OvButton';

/** Where people arrive whose company still has the older interface, until that interface is here. */
export function LegacyPlaceholder() {
  const [name, setName] = useState<string | null>(null);
  useEffect(() => {
    void setAuthState(true);
    // A refused session signs out here: the check of the generation only says no to it.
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
