import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { CircleIcon } from 'phosphor-react-native/src/icons/Circle';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import {
  MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
  NON_MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
} from '@/dashboard/state/constants/menuConstants';
import { resetDietaryModalState, selectDietaryModal } from '@/dashboard/state/overlays/dietaryModalSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { ButtonPair } from '@/ui/buttons/ButtonPair';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Illustration } from '@/ui/pictures/Illustration';
import { Card } from '@/ui/surfaces/Card';
import { Loading } from '@/ui/surfaces/Loading';
import { OutlinedTabSelector } from '@/ui/surfaces/OutlinedTabSelector';
import { Text } from '@/ui/Text';
import { addOpacityToColor, colors, textStyles } from '@/ui/theme/theme';
import { closeDietaryPreferences, useDietaryPreferencesModalState } from './useDietaryPreferencesModalState';

const { clicksAddTasteProfileFromRatingInterrupt, clicksUpdatePreferencesFromRatingModal } =
  V3_TRACKING_EVENTS.tasteProfile;

/** Asks for the basic dietary needs where they are required to continue. */
export function DietaryPreferencesModal() {
  const dispatch = useV3Dispatch();
  const isVisible = useV3Selector((state) => selectDietaryModal(state).isVisible);
  const close = () => dispatch(closeDietaryPreferences());
  useEffect(
    () => () => {
      dispatch(resetDietaryModalState());
    },
    [dispatch],
  );
  return (
    <OvModal label="Dietary preferences" isVisible={isVisible} onClose={close} onLinkOpened={close}>
      <DietaryPreferencesModalContent />
    </OvModal>
  );
}

function DietaryPreferencesModalContent() {
  const {
    handleCloseModal,
    handleSaveDietaryPreference,
    hasFailed,
    isLoading,
    isNoRestrictionsSelected,
    onDietaryTagChange,
    onNoRestrictionsChange,
    selectedTags,
    warningText,
  } = useDietaryPreferencesModalState();
  const track = useTrackAnalytics();
  const apply = () => {
    void track(clicksAddTasteProfileFromRatingInterrupt);
    void handleSaveDietaryPreference();
  };
  const openSurvey = () => {
    void track(clicksUpdatePreferencesFromRatingModal);
    handleCloseModal();
    navigate(PAGE_NAME.preferenceSurvey);
  };
  return (
    <View style={styles.content}>
      <Illustration name="tasteProfile" />
      <Text accessibilityRole="header" style={styles.warning}>
        {warningText}
      </Text>
      <Card padding={0} style={styles.card}>
        <View style={styles.chips}>
          <Chip
            isSelected={isNoRestrictionsSelected}
            label="No Restrictions"
            onPress={onNoRestrictionsChange}
          />
          {MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF.map((option) => (
            <Chip
              isSelected={selectedTags.includes(option.value)}
              key={option.value}
              label={option.label}
              onPress={() => onDietaryTagChange(option)}
            />
          ))}
        </View>
        <View style={styles.divider} />
        <View
          pointerEvents={isNoRestrictionsSelected ? 'none' : 'auto'}
          style={[styles.chips, isNoRestrictionsSelected && styles.faded]}
        >
          {NON_MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF.map((option) => (
            <Chip
              hasMark
              isSelected={selectedTags.includes(option.value)}
              key={option.value}
              label={option.label}
              onPress={() => onDietaryTagChange(option)}
            />
          ))}
        </View>
        {hasFailed && (
          <Text accessibilityRole="alert" style={styles.failure}>
            Your preferences could not be saved. Please try again.
          </Text>
        )}
        <ButtonPair
          confirmLabel="Apply"
          isConfirmDisabled={selectedTags.length === 0 && !isNoRestrictionsSelected}
          onCancel={handleCloseModal}
          onConfirm={apply}
          style={styles.buttons}
        />
      </Card>
      <View style={styles.profile}>
        <Text style={styles.profileText}>
          Have specific allergy restrictions?{'\n'}
          <Text style={styles.strong}>Click to update your Profile.</Text>
        </Text>
        <OvButton
          accessibilityLabel="Update your profile"
          height={32}
          onClick={openSurvey}
          variant={BUTTON_TYPES.icon}
          width={32}
        >
          <ArrowRightIcon color={colors.secondary.s900} size={16} />
        </OvButton>
      </View>
      {isLoading && (
        <View style={styles.loading}>
          <Loading />
        </View>
      )}
    </View>
  );
}

interface ChipProps {
  hasMark?: boolean;
  isSelected: boolean;
  label: string;
  onPress: () => void;
}

function Chip({ hasMark = false, isSelected, label, onPress }: ChipProps) {
  const Mark = isSelected ? CheckCircleIcon : CircleIcon;
  return (
    <OutlinedTabSelector
      customComponent={
        <>
          <Text style={[styles.chipText, isSelected && styles.strong]}>{label}</Text>
          {hasMark && (
            <Mark color={colors.secondary.s900} size={20} weight={isSelected ? 'fill' : 'regular'} />
          )}
        </>
      }
      height={38}
      isSelected={isSelected}
      onClick={onPress}
      style={styles.chip}
    />
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', alignSelf: 'stretch' },
  warning: { ...textStyles.subtitle, lineHeight: 23, marginTop: 16, maxWidth: 260, textAlign: 'center' },
  card: { alignSelf: 'stretch', marginHorizontal: 0, marginTop: 16 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: { borderRadius: 30, paddingHorizontal: 14 },
  chipText: { color: colors.secondary.s700 },
  strong: { ...textStyles.strong, color: colors.secondary.s900 },
  divider: { backgroundColor: colors.secondary.s200, height: 1, marginVertical: 16 },
  faded: { opacity: 0.4 },
  failure: { color: colors.primary.p700, lineHeight: 20, marginTop: 16 },
  buttons: { marginTop: 20 },
  profile: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 20,
  },
  profileText: { color: colors.secondary.s700, lineHeight: 20 },
  loading: {
    backgroundColor: addOpacityToColor(colors.secondary.s0, 0.5),
    inset: 0,
    position: 'absolute',
  },
});
