import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';

import { deeplinkNavigator, takePendingLink } from '@/core/navigation/deepLinks';
import { PAGE_NAME } from '@/core/navigation/navigation';
import { getNavigateToSurvey, setNavigateToSurvey } from '@/core/session/storage';
import { useCustomRouter } from '@/ui/useCustomRouter';

/**
 * Opens what was waiting for the dashboard: the survey of a new user, and the link that started the application, once
 * the tabs are in sight again.
 */
export function useResumeNavigation(): void {
  const { navigation } = useCustomRouter();
  useFocusEffect(
    useCallback(() => {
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
    }, [navigation]),
  );
}
