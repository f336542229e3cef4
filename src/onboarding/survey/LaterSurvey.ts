import { laterCode } from '@/ui/pages/laterCode';

/** The profile builder, which most visits never open. Both interfaces take it from here, so that neither contains it. */
export const LaterSurvey = laterCode(() => import('./PreferenceSurvey')).screen(
  ({ PreferenceSurvey }) => PreferenceSurvey,
);
