import { ScrollView, StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { LoadFailure } from '@/ui/pages/LoadFailure';
import { Loading } from '@/ui/surfaces/Loading';
import { colors } from '@/ui/theme/theme';
import { SubmitButton } from '../AccountForm';
import { OutOfOfficeDays } from './absences/OutOfOfficeDays';
import { DaysInOfficeSelection } from './days/DaysInOfficeSelection';
import { DefaultViewSelection } from './DefaultViewSelection';
import { PrimaryLocationSelection } from './PrimaryLocationSelection';
import { SuccessToast } from './SuccessToast';
import { useScheduleSettings } from './useScheduleSettings';

export function MyScheduleSettingsContent() {
  const {
    assignedLocations,
    disableSave,
    dispatchScheduleSettings,
    hasHybridLocations,
    hasLoadFailed,
    isLoading,
    isSaving,
    onRefresh,
    onSave,
    onToastClose,
    scheduleSettings: { defaultProductView, outOfOfficeDays, primaryLocationId, workDays },
    showSuccessToast,
  } = useScheduleSettings();
  if (isLoading) return <Loading />;
  if (hasLoadFailed) return <LoadFailure onRefresh={onRefresh} />;
  return (
    <>
      <ScrollView bounces={false} contentContainerStyle={styles.cards} showsVerticalScrollIndicator={false}>
        <PrimaryLocationSelection
          assignedLocations={assignedLocations}
          dispatchScheduleSettings={dispatchScheduleSettings}
          primaryLocationId={primaryLocationId}
        />
        {hasHybridLocations && (
          <DefaultViewSelection
            defaultProductView={defaultProductView}
            dispatchScheduleSettings={dispatchScheduleSettings}
          />
        )}
        {primaryLocationId ? (
          <DaysInOfficeSelection
            assignedLocations={assignedLocations}
            dispatchScheduleSettings={dispatchScheduleSettings}
            primaryLocationId={primaryLocationId}
            workDays={workDays}
          />
        ) : null}
        <OutOfOfficeDays
          dispatchScheduleSettings={dispatchScheduleSettings}
          outOfOfficeDays={outOfOfficeDays}
        />
      </ScrollView>
      <View style={styles.saveBar}>
        <SubmitButton
          isBusy={isSaving}
          isDisabled={disableSave}
          label="Save"
          onClick={() => void onSave()}
          style={styles.save}
        />
      </View>
      <SuccessToast
        actionButtonText="Go to calendar"
        isVisible={showSuccessToast}
        message="Thank you for the update!"
        onActionButtonClick={() => {
          onToastClose();
          navigate(PAGE_NAME.calendar);
        }}
        onClose={onToastClose}
      />
      <LoadingOverlay isVisible={isSaving} label="Saving your schedule" />
    </>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 12, paddingBottom: 200, paddingTop: 16 },
  saveBar: {
    backgroundColor: colors.background.b0,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    bottom: 0,
    boxShadow: '0px -3px 10px rgba(26, 26, 26, 0.1)',
    left: 0,
    padding: 16,
    position: 'absolute',
    right: 0,
  },
  save: { marginTop: 0 },
});
