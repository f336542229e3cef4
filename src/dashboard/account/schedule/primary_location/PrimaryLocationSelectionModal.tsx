import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { AssignedLocation } from '@/dashboard/state/records';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { actuatedNormalize, getFontSize } from '@/ui/theme/sizing';
import { colors, textStyles } from '@/ui/theme/theme';
import { LocationPicker } from '../LocationPicker';
import { usePrimaryLocationSelectionModalState } from './usePrimaryLocationSelectionModalState';

/** Asks for the primary office. It opens when it is mounted; only an answer closes it. */
export function PrimaryLocationSelectionModal() {
  const {
    handleSave,
    isSaveDisabled,
    isSaving,
    isVisible,
    onClose,
    showPrimaryLocationSavedView: isSaved,
    ...selection
  } = usePrimaryLocationSelectionModalState();
  return (
    <BottomDrawer
      height={isSaved ? '70%' : '90%'}
      hideCloseButton
      ignoresBackButton
      isVisible={isVisible}
      label="Primary location"
      style={styles.drawer}
    >
      <ScrollView bounces={false} contentContainerStyle={styles.view}>
        {isSaved ? <PrimaryLocationSavedView /> : <SelectPrimaryLocationView {...selection} />}
      </ScrollView>
      <View style={styles.bar}>
        <OvButton
          disabled={isSaveDisabled}
          height={48}
          label={isSaved ? 'Done' : 'Select Location'}
          onClick={isSaved ? onClose : () => void handleSave()}
          variant={BUTTON_TYPES.primary}
        />
      </View>
      <LoadingOverlay isVisible={isSaving} label="Saving your primary location" />
    </BottomDrawer>
  );
}

interface SelectPrimaryLocationViewProps {
  assignedLocations: AssignedLocation[];
  selectedPrimaryLocationId: number | null;
  setSelectedPrimaryLocationId: (locationId: number) => void;
}

function SelectPrimaryLocationView({
  assignedLocations,
  selectedPrimaryLocationId,
  setSelectedPrimaryLocationId,
}: SelectPrimaryLocationViewProps) {
  return (
    <>
      <Illustration height={actuatedNormalize(160)} name="location" />
      <Text accessibilityRole="header" style={styles.title}>
        Set Your Primary Location
      </Text>
      <Text style={styles.message}>
        {'Your primary location is needed to\npersonalize your meal experience.'}
      </Text>
      <View style={styles.picker}>
        <LocationPicker
          assignedLocations={assignedLocations}
          icon={<MapPinIcon color={colors.primary.p500} size={20} weight="fill" />}
          label="Primary location"
          locationId={selectedPrimaryLocationId}
          onChange={setSelectedPrimaryLocationId}
        />
      </View>
    </>
  );
}

const SAVED_MESSAGE = `Your default location has been successfully
set, and your schedule is now updated
accordingly. You can customize your
schedule anytime by navigating to
`;

function PrimaryLocationSavedView() {
  return (
    <>
      <Illustration height={actuatedNormalize(140)} name="locationSaved" />
      <Text accessibilityRole="header" style={styles.title}>
        Primary Location Saved!
      </Text>
      <Text style={styles.message}>
        {SAVED_MESSAGE}
        <Text style={styles.path}>My Account → My Schedule Settings</Text>
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  drawer: { maxHeight: '90%' },
  view: {
    alignItems: 'center',
    flexGrow: 1,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 24,
  },
  title: { ...textStyles.display, fontSize: actuatedNormalize(24), marginTop: 24, textAlign: 'center' },
  message: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    fontSize: getFontSize(),
    marginTop: 12,
    textAlign: 'center',
  },
  path: { ...textStyles.bold, color: colors.secondary.s900 },
  picker: { alignSelf: 'stretch', marginTop: 28 },
  bar: { borderTopColor: colors.secondary.s200, borderTopWidth: 1, padding: 16 },
});
