import { useEffect } from 'react';

import { logout } from '../../core/logout';
import { setAuthState } from '../../core/storage';
import { MessagePage } from '../../ui/MessagePage';
import { BUTTON_TYPES } from '../../ui/OvButton';

/** Where people arrive whose company still has the older interface, until that interface is here. */
export function LegacyPlace() {
  useEffect(() => void setAuthState(true), []);
  return (
    <MessagePage
      heading="You are signed in."
      label="Sign Out"
      onPress={() => void logout()}
      text="Your company's meal calendar is not in this version yet."
      variant={BUTTON_TYPES.outline}
    />
  );
}
