import { StyleSheet } from 'react-native';

import {
  MEAL_EXP_RATING_MODAL_TEXT,
  RATINGS_MODAL_NEXT_BUTTON_TEXT,
  RATINGS_MODAL_NEXT_BUTTON_TYPES,
} from '@/dashboard/data/feedback/ratingsConstants';
import { selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { ContentCard } from './frame/ContentCard';
import { FooterButton, FooterPanel } from './frame/FooterPanel';
import { HeldStore } from './HeldStore';
import { CpListView } from './menus/CpListView';
import { PartnerExperience } from './menus/PartnerExperience';
import { selectIsPantrioService, selectMenu, selectMenusMissingReasons } from './navigationSelectors';
import { completeReasons, dismissReasons } from './quickRateNavigation';

const selectIsVisible = (state: V3State) => selectQuickRateModalState(state).mealExpReasonsModal.isVisible;

/** Asks for the reasons that a face still lacks, and then carries on with the interrupted move. */
export function MealExpRatingModal({ isHostVisible }: { isHostVisible: boolean }) {
  const dispatch = useV3Dispatch();
  const isVisible = useV3Selector(selectIsVisible);
  return (
    <BottomDrawer
      avoidKeyboard
      height={650}
      isVisible={isHostVisible && isVisible}
      label="More detail"
      onClose={() => dispatch(dismissReasons())}
    >
      <HeldStore selectIsOpen={selectIsVisible}>
        <MissingReasons />
      </HeldStore>
    </BottomDrawer>
  );
}

function MissingReasons() {
  const dispatch = useV3Dispatch();
  const { mealExpReasonsModal, mealId, pendingStep } = useV3Selector(selectQuickRateModalState);
  const isPT = useV3Selector(selectIsPantrioService);
  const menu = useV3Selector((state) => selectMenu(state, mealId));
  const disableDone = useV3Selector((state) => selectMenusMissingReasons(state).length > 0);
  return (
    <>
      <Text accessibilityRole="header" style={styles.heading}>
        {MEAL_EXP_RATING_MODAL_TEXT}
      </Text>
      <ContentCard>
        {isPT ? (
          <CpListView onlyMealIds={mealExpReasonsModal.mealExpMissingMealIds} />
        ) : (
          <FieldScrollView contentContainerStyle={styles.menu}>
            {menu && <PartnerExperience menu={menu} />}
          </FieldScrollView>
        )}
      </ContentCard>
      <FooterPanel>
        <FooterButton
          disabled={disableDone}
          isLoading={pendingStep !== null}
          label={
            RATINGS_MODAL_NEXT_BUTTON_TEXT[
              mealExpReasonsModal.nextButtonType ?? RATINGS_MODAL_NEXT_BUTTON_TYPES.DONE
            ]
          }
          onClick={() => void dispatch(completeReasons())}
        />
      </FooterPanel>
    </>
  );
}

const styles = StyleSheet.create({
  heading: {
    ...textStyles.heading,
    lineHeight: 22,
    paddingBottom: 4,
    paddingHorizontal: 8,
    paddingTop: 20,
    textAlign: 'center',
  },
  menu: { padding: 10 },
});
