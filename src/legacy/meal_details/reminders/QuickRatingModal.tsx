import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { StyleSheet, View } from 'react-native';

import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { useSurprisingOpening } from '@/ui/overlays/overlayMotion';
import { ErrorBoundary } from '@/ui/pages/ErrorBoundary';
import { Loading } from '@/ui/surfaces/Loading';
import { colors } from '@/ui/theme/legacyTheme';
import { shadows } from '@/ui/theme/theme';
import { IconButton } from '../../widgets/buttons/IconButton';
import { FailureLine } from '../../widgets/FailureLine';
import { PageDots } from '../../widgets/PageDots';
import { MARGIN } from '../../widgets/spacing';
import { QuickRatingMeal } from './QuickRatingMeal';
import { useQuickRatingModalState } from './useQuickRatingModalState';
import { useTrackShowing } from './useTrackShowing';

/** Shows the unrated meals one by one. A meal that is slow or has failed to load doesn't block the others. */
export function QuickRatingModal({ hideModal, isVisible }: { hideModal: () => void; isVisible: boolean }) {
  const { activeMeal, activeMealIndex, mealCount, showNextMeal, showPreviousMeal, viewDetails } =
    useQuickRatingModalState(hideModal);
  useSurprisingOpening(isVisible);
  useTrackShowing(EVENTS_TO_LOG_TO_FIREBASE.reminderModalQuickRatingViewed, isVisible);
  return (
    <BottomDrawer
      isVisible={isVisible}
      onClose={hideModal}
      style={styles.sheet}
      title="Rate Your Recent Meals"
    >
      {typeof activeMeal === 'object' ? (
        <ErrorBoundary key={activeMeal.id} renderFailure={() => <NoMeal hasFailed />}>
          <QuickRatingMeal meal={activeMeal} onViewDetails={() => viewDetails(activeMeal)} />
        </ErrorBoundary>
      ) : (
        <NoMeal hasFailed={activeMeal === 'failed'} />
      )}
      <View style={styles.footer}>
        <IconButton
          accessibilityLabel="Previous meal"
          disabled={activeMealIndex === 0}
          onClick={showPreviousMeal}
          style={styles.arrow}
        >
          <CaretLeftIcon color={colors.dark_charcoal} size={20} />
        </IconButton>
        <PageDots current={activeMealIndex} size={mealCount} />
        <IconButton
          accessibilityLabel="Next meal"
          disabled={activeMealIndex === mealCount - 1}
          onClick={showNextMeal}
          style={styles.arrow}
        >
          <CaretRightIcon color={colors.dark_charcoal} size={20} />
        </IconButton>
      </View>
    </BottomDrawer>
  );
}

const NoMeal = ({ hasFailed }: { hasFailed: boolean }) => (
  <View style={styles.noMeal}>{hasFailed ? <FailureLine /> : <Loading />}</View>
);

const styles = StyleSheet.create({
  sheet: { maxHeight: '92%' },
  noMeal: { flexGrow: 1, justifyContent: 'center', padding: MARGIN },
  footer: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: MARGIN,
    paddingVertical: 12,
  },
  arrow: {
    ...shadows.touch,
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderRadius: 22,
    height: 44,
    justifyContent: 'center',
    width: 44,
  },
});
