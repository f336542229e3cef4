import { IntroScreenModal } from './IntroScreenModal';
import { ScheduleSettingModal } from './ScheduleSettingModal';
import { useFirstTimeExperienceModal, useIsSurveyFirst } from './useFirstTimeExperienceModal';

/** The introduction for users who see the dashboard for the first time. */
export function FirstTimeExperienceModal({ dashboardVisited }: { dashboardVisited: boolean }) {
  const {
    closeHandler,
    closeScheduleHandler,
    goToSchedule,
    primaryLocationName,
    showFirstTimeScheduleSettingModal,
    ...pages
  } = useFirstTimeExperienceModal();
  const isSurveyFirst = useIsSurveyFirst();
  return (
    <>
      <IntroScreenModal
        {...pages}
        closeHandler={closeHandler}
        isVisible={!dashboardVisited && !isSurveyFirst}
      />
      <ScheduleSettingModal
        closeHandler={closeScheduleHandler}
        goToSchedule={goToSchedule}
        isVisible={showFirstTimeScheduleSettingModal}
        primaryLocationName={primaryLocationName}
      />
    </>
  );
}
