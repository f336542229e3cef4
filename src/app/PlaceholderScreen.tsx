import { useRoute } from '@react-navigation/native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { BUTTON_TYPES } from '@/ui/buttons/OvButton';
import { MessagePage } from '@/ui/pages/MessagePage';

/** Stands in for a signed-out screen that this version doesn't have yet. */
export function PlaceholderScreen() {
  return (
    <MessagePage
      heading={useRoute().name}
      label="Back to Sign In"
      onPress={() => navigate(PAGE_NAME.login)}
      variant={BUTTON_TYPES.outline}
    />
  );
}
