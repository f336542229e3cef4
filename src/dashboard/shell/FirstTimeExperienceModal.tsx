import { useLingering } from '../../ui/overlayMotion';
import { IntroScreenModal } from './IntroScreenModal';
import { ScheduleSettingModal } from './ScheduleSettingModal';
import { useFirstTimeExperienceModal } from './useFirstTimeExperienceModal';

/** Greets a user who sees the dashboard for the first time. */
export function FirstTimeExperienceModal({ dashboardVisited }: { dashboardVisited: boolean }) {
  const {
    closeHandler,
    closeScheduleHandler,
    goToSchedule,
    primaryLocationName,
    showFirstTimeScheduleSettingModal,
    ...pages
  } = useFirstTimeExperienceModal();
  // One after the other: otherwise the second tap of a double tap would land on the next sheet's buttons.
  const isIntroductionGone = !useLingering(!dashboardVisited);
  return (
    <>
      <IntroScreenModal {...pages} closeHandler={closeHandler} isVisible={!dashboardVisited} />
      <ScheduleSettingModal
        closeHandler={closeScheduleHandler}
        goToSchedule={goToSchedule}
        isVisible={showFirstTimeScheduleSettingModal && isIntroductionGone}
        primaryLocationName={primaryLocationName}
      />
    </>
  );
}
