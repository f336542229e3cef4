import { ProfileBuilderReminderModal } from './ProfileBuilderReminderModal';
import { QuickRatingModal } from './QuickRatingModal';
import { useReminderModalState } from './useReminderModalState';

/** Shows a reminder, if one is due and the current screen allows it. */
export function ReminderModals() {
  const reminders = useReminderModalState();
  return (
    <>
      <ProfileBuilderReminderModal
        hideModal={reminders.toogleVisibilityOfProfileModal}
        isVisible={reminders.isPreferenceModalVisible}
      />
      <QuickRatingModal
        hideModal={reminders.toogleVisibilityOfRatingModal}
        isVisible={reminders.isQuickRatingModalVisible}
      />
    </>
  );
}
