import { useEffect } from 'react';

import { deeplinkNavigator, resetDeeplinkObj, takePendingLink } from '@/core/navigation/deepLinks';
import { navigationRef, PAGE_NAME } from '@/core/navigation/navigation';
import { getNavigateToSurvey, setNavigateToSurvey } from '@/core/session/storage';
import { useCustomRouter } from '@/ui/useCustomRouter';

/**
 * Opens what was waiting for the dashboard: the survey of a new user, or the link that started the application. Later
 * links open by themselves and are then cleared, so that the next start doesn't open them again.
 */
export function useResumeNavigation(): void {
  const { navigation } = useCustomRouter();
  useEffect(() => {
    let stop: (() => void) | undefined;
    let isGone = false;
    const resume = async () => {
      if (await getNavigateToSurvey()) {
        await setNavigateToSurvey(false);
        navigation.navigate(PAGE_NAME.preferenceSurvey);
      } else {
        const link = await takePendingLink();
        if (link) deeplinkNavigator(navigation, link.path, link.originalPath, true);
      }
      if (!isGone) stop = navigationRef.addListener('state', () => void resetDeeplinkObj());
    };
    void resume();
    return () => {
      isGone = true;
      stop?.();
    };
  }, [navigation]);
}
