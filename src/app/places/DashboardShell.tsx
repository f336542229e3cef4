import { useEffect } from 'react';

import { logout } from '../../core/logout';
import { setAuthState } from '../../core/storage';
import { MessagePage } from '../../ui/MessagePage';
import { BUTTON_TYPES } from '../../ui/OvButton';

/** Stands in for the dashboard. */
export function DashboardShell() {
  useEffect(() => void setAuthState(true), []);
  return (
    <MessagePage
      heading="You are signed in."
      label="Sign Out"
      onPress={() => void logout()}
      variant={BUTTON_TYPES.outline}
    />
  );
}
