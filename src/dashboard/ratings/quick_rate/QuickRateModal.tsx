import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { inBackground } from '@/core/http/inBackground';
import { RATINGS_VIEWS } from '@/dashboard/data/feedback/ratingsConstants';
import {
  selectQuickRateModalMealRatings,
  selectQuickRateModalState,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { useLingering, useSurprisingOpening } from '@/ui/overlays/overlayMotion';
import { useReload } from '@/ui/pages/useReload';
import { Separator } from '@/ui/surfaces/Separator';
import { MealServiceInfoBar } from './frame/MealServiceInfoBar';
import { QuickRateFooter } from './frame/QuickRateFooter';
import { QuickRateModalTitle } from './frame/QuickRateModalTitle';
import { TallDrawer } from './frame/TallDrawer';
import { HeldStore } from './HeldStore';
import { HelpUsCurateBetterModal } from './HelpUsCurateBetterModal';
import { MealExpRatingModal } from './MealExpRatingModal';
import { QuickRateModalBody } from './QuickRateModalBody';
import { loadMenus } from './quickRateOpening';
import { useQuickRateModalInit } from './useQuickRateModalInit';
import { useQuickRateModalStates } from './useQuickRateModalStates';

const selectIsOpen = (state: V3State) => selectQuickRateModalState(state).isOpen;
/**
 * The drawer shows the menus if it opens by itself, or after the answer to a thumb or face. A tap opens the list of
 * dishes instead.
 */
const selectShowsMenus = (state: V3State) =>
  selectQuickRateModalState(state).view !== RATINGS_VIEWS.CP_ITEM_LIST_VIEW;

/** The drawer in which a meal service is rated. Several screens mount it; only the focused one draws and acts. */
export function QuickRateModal() {
  useQuickRateModalInit();
  const isOpen = useV3Selector(selectIsOpen);
  const isVisible = useIsFocused() && isOpen;
  return (
    useLingering(isVisible) && (
      <HeldStore selectIsOpen={selectIsOpen}>
        <QuickRateDrawers isVisible={isVisible} />
      </HeldStore>
    )
  );
}

function QuickRateDrawers({ isVisible }: { isVisible: boolean }) {
  const dispatch = useV3Dispatch();
  const navigation = useQuickRateModalStates();
  useSurprisingOpening(isVisible, useV3Selector(selectShowsMenus));
  // True after every opening and every change of the meal service.
  const needsLoad = useV3Selector((state) => selectQuickRateModalMealRatings(state).loadId === null);
  useEffect(() => {
    if (isVisible && needsLoad) void dispatch(loadMenus());
  }, [dispatch, isVisible, needsLoad]);
  useReload(isVisible && !needsLoad, () => dispatch(inBackground(loadMenus())));
  return (
    <>
      <TallDrawer isVisible={isVisible} label="Meal Review" onClose={navigation.onClose}>
        <QuickRateModalTitle navigation={navigation} />
        <Separator />
        {!navigation.isItemListScreenOption && <MealServiceInfoBar navigation={navigation} />}
        <QuickRateModalBody />
        <QuickRateFooter navigation={navigation} />
      </TallDrawer>
      <MealExpRatingModal isHostVisible={isVisible} />
      <HelpUsCurateBetterModal isHostVisible={isVisible} onClose={navigation.onClose} />
    </>
  );
}
