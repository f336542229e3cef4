import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';
import { StyleSheet } from 'react-native';

import {
  RATINGS_MODAL_NEXT_BUTTON_TEXT,
  RATINGS_MODAL_NEXT_BUTTON_TYPES,
} from '@/dashboard/data/feedback/ratingsConstants';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, disabledColors, textStyles } from '@/ui/theme/theme';
import type { QuickRateNavigation } from '../useQuickRateModalStates';
import { FooterButton, FooterPanel } from './FooterPanel';

export function QuickRateFooter({ navigation }: { navigation: QuickRateNavigation }) {
  const { isCpListView, nextButtonType } = navigation;
  // The list of Refectra menus needs no buttons: a face or "Didn't try this menu" leads on.
  if (navigation.isRfMealService && isCpListView) return null;
  const hasNext =
    !isCpListView && nextButtonType !== null && nextButtonType !== RATINGS_MODAL_NEXT_BUTTON_TYPES.DONE;
  return (
    <FooterPanel>
      {!isCpListView && !navigation.hideMealServiceNavigation && (
        <BackButton disabled={navigation.disablePrevMenuButton} onClick={navigation.goToPrevMenu} />
      )}
      <FooterButton
        disabled={navigation.shouldContinueButtonBeDisabled}
        isLoading={navigation.isWaitingForSaves}
        label={isCpListView ? 'Continue' : 'Done'}
        onClick={navigation.onContinueOrDoneClick}
      />
      {hasNext && (
        <FooterButton
          label={RATINGS_MODAL_NEXT_BUTTON_TEXT[nextButtonType]}
          onClick={
            nextButtonType === RATINGS_MODAL_NEXT_BUTTON_TYPES.NEXT_MENU
              ? navigation.goToNextMenu
              : navigation.goToNextMealService
          }
          variant={BUTTON_TYPES.outline}
        />
      )}
    </FooterPanel>
  );
}

function BackButton({ disabled, onClick }: { disabled: boolean; onClick: () => void }) {
  return (
    <OvButton
      accessibilityLabel="Back"
      childrenContainerStyle={styles.backContent}
      disabled={disabled}
      height={44}
      onClick={onClick}
      style={styles.back}
    >
      <ArrowLeftIcon color={disabled ? disabledColors.pale : colors.primary.p500} size={16} />
      <Text style={[textStyles.heading, disabled && styles.disabled]}>Back</Text>
    </OvButton>
  );
}

const styles = StyleSheet.create({
  back: { backgroundColor: colors.transparent, flexShrink: 1, minWidth: 56, width: 80 },
  backContent: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  disabled: { color: disabledColors.pale },
});
