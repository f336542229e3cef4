import { useEffect } from 'react';

import { deeplinkNavigator, takePendingLink } from '@/core/navigation/deepLinks';
import { PAGE_NAME } from '@/core/navigation/navigation';
import { getNavigateToSurvey, setNavigateToSurvey } from '@/core/session/storage';
import { useCustomRouter } from '@/ui/useCustomRouter';

/** Opens what was waiting for the dashboard: the survey of a new user, or the link that started the application. */
export function useResumeNavigation(): void {
  const { navigation } = useCustomRouter();
  useEffect(() => {
    const resume = async () => {
      const link = await takePendingLink();
      if (await getNavigateToSurvey()) {
        await setNavigateToSurvey(false);
        navigation.navigate(PAGE_NAME.preferenceSurvey);
      } else if (link) {
        deeplinkNavigator(navigation, link.path, link.originalPath, true);
      }
    };
    void resume();
  }, [navigation]);
}
