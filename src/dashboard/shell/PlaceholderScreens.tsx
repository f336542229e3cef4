import { useEffect } from 'react';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import { PAGE_NAME } from '@/core/navigation/navigation';
import { EmptyState } from '@/ui/pages/EmptyState';
import { useCustomRouter } from '@/ui/useCustomRouter';

/** Placeholder for a screen that this version doesn't have yet, with a way back. */
export function PlaceholderScreen() {
  const { navigation, route } = useCustomRouter();
  useEffect(() => void resetDeeplinkObj(), []);
  return (
    <EmptyState
      buttonLabel="Back"
      illustration="location"
      onButtonClick={() =>
        navigation.canGoBack() ? navigation.goBack() : navigation.navigate(PAGE_NAME.calendar)
      }
      sentence={route.name}
    />
  );
}
