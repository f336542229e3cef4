import { useEffect } from 'react';

import { deeplinkNavigator, takePendingLink } from '../../core/deepLinks';
import { PAGE_NAME } from '../../core/navigation';
import { getNavigateToSurvey, setNavigateToSurvey } from '../../core/storage';
import { useCustomRouter } from '../../ui/useCustomRouter';

/** Goes on to what waited for the dashboard: the survey of a new user, or the link that started the application. */
export function useResumeNavigation(): void {
  const { navigation } = useCustomRouter();
  useEffect(() => {
    const resume = async () => {
      if (await getNavigateToSurvey()) {
        await setNavigateToSurvey(false);
        navigation.navigate(PAGE_NAME.preferenceSurvey);
        return;
      }
      const link = await takePendingLink();
      if (link) deeplinkNavigator(navigation, link.path, link.originalPath, true);
    };
    void resume();
  }, [navigation]);
}
