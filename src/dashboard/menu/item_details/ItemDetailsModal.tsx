import { useIsFocused } from '@react-navigation/native';
import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { BACK_TO_PAGE_OPTIONS } from '@/dashboard/common/backLinks';
import { calendarPage } from '@/dashboard/common/dishPage';
import { getMealDetailsParams } from '@/dashboard/common/mealDetailsRoute';
import { usePageSelector } from '@/dashboard/common/usePageContext';
import {
  type ItemDetailsModalState,
  resetItemDetailsState,
  selectItemDetailsModal,
  setItemDetailsModalState,
} from '@/dashboard/state/overlays/itemDetailsSlice';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Overlay } from '@/ui/overlays/Overlay';
import { addOpacityToColor, colors, textStyles } from '@/ui/theme/theme';
import { useFlatListVisibleItems } from '../card/useFlatListVisibleItems';
import { selectServiceOfMeal } from '../subsidyRules';
import { ItemDetailsOrderToast } from '../totals/OrderToast';
import { LargeMenuItemCard, LargeMenuItemEmptyCard } from './LargeMenuItemCard';
import { useCardRow } from './useCardRow';
import { useItemDetailsModalState } from './useItemDetailsModalState';

/** The dishes of a meal service as large cards, starting with the tapped one. Each page mounts it once. */
export function ItemDetails() {
  const dispatch = useV3Dispatch();
  const { isVisible, ...dish } = useV3Selector(selectItemDetailsModal, shallowEqual);
  const isLoading = usePageSelector((state, page) => page.selectIsLoading(state));
  // The calendar stays mounted under the meal details page, which has its own modal.
  const isShown = useIsFocused() && isVisible && !isLoading;
  const close = () => dispatch(setItemDetailsModalState({ isVisible: false }));
  useEffect(() => {
    if (!isShown) return undefined;
    // Resets the modal when it unmounts: it must not reappear when the page has loaded again.
    return () => void dispatch(setItemDetailsModalState({ isVisible: false }));
  }, [dispatch, isShown]);
  return (
    <Overlay
      isVisible={isShown}
      label="Dish details"
      onPressOutside={close}
      onRequestClose={close}
      style={styles.layer}
    >
      <ItemDetailsContent {...dish} onClose={close} />
    </Overlay>
  );
}

interface ItemDetailsContentProps extends Omit<ItemDetailsModalState, 'isVisible'> {
  onClose: () => void;
}

function ItemDetailsContent({ onClose, ...dish }: ItemDetailsContentProps) {
  const { filteredItems, index: firstIndex, isMealDetails } = useItemDetailsModalState(dish);
  const { onViewableItemsChanged, viewableItemIndexes } = useFlatListVisibleItems<MenuItem>({
    itemKey: 'itemId',
  });
  const { cardWidth, row } = useCardRow<MenuItem>(firstIndex);
  // Until the list reports its visible items, the tapped dish is visible.
  const isNear = (index: number) =>
    viewableItemIndexes.size > 0 ? viewableItemIndexes.has(index) : Math.abs(index - firstIndex) <= 1;
  return (
    <View style={styles.content}>
      <OvButton accessibilityLabel="Close" onClick={onClose} style={styles.close}>
        <XIcon color={colors.background.b0} size={16} weight="bold" />
      </OvButton>
      <FlatList
        {...row}
        data={filteredItems}
        extraData={viewableItemIndexes}
        horizontal
        initialNumToRender={2}
        initialScrollIndex={firstIndex}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({ id, itemId, mealId }) => `${mealId}-${id}-${itemId}`}
        ListFooterComponent={
          isMealDetails ? null : <FooterComponent mealId={dish.mealId} onClose={onClose} />
        }
        ListFooterComponentStyle={styles.footer}
        onViewableItemsChanged={onViewableItemsChanged}
        renderItem={({ index, item }) =>
          isNear(index) ? (
            <LargeMenuItemCard
              isMealDetails={isMealDetails}
              isPantrio={dish.isPantrio}
              item={item}
              width={cardWidth}
            />
          ) : (
            <LargeMenuItemEmptyCard width={cardWidth} />
          )
        }
        showsHorizontalScrollIndicator={false}
        viewabilityConfig={viewabilityConfig}
      />
      <ItemDetailsOrderToast />
    </View>
  );
}

const openFullMenu = (mealId: number | null) => (dispatch: V3Dispatch, getState: () => V3State) => {
  const service = selectServiceOfMeal(getState(), calendarPage, Number(mealId));
  dispatch(resetItemDetailsState());
  if (!service) return;
  navigate(PAGE_NAME.mealDetails, {
    ...getMealDetailsParams(service),
    previousScreenName: BACK_TO_PAGE_OPTIONS.calendar,
  });
};

/** Shown after the last dish of the calendar's short list. */
function FooterComponent({ mealId, onClose }: Pick<ItemDetailsContentProps, 'mealId' | 'onClose'>) {
  const dispatch = useV3Dispatch();
  return (
    <>
      <View style={styles.more}>
        <OvButton
          childrenContainerStyle={styles.arrow}
          label="See Full Menu"
          labelStyle={styles.moreLabel}
          onClick={() => dispatch(openFullMenu(mealId))}
        >
          <ArrowRightIcon color={colors.primary.p500} size={16} weight="bold" />
        </OvButton>
      </View>
      <OvButton height={44} label="Done" onClick={onClose} variant={BUTTON_TYPES.primary} width={148} />
    </>
  );
}

const viewabilityConfig = { itemVisiblePercentThreshold: 5 };

const styles = StyleSheet.create({
  layer: { backgroundColor: addOpacityToColor(colors.secondary.s900, 0.8), justifyContent: 'flex-end' },
  // Keeps the ordering control above the toast.
  content: { height: '88%', paddingBottom: 36, pointerEvents: 'box-none', rowGap: 16, zIndex: 1 },
  close: {
    alignSelf: 'center',
    borderColor: colors.background.b0,
    borderRadius: 14,
    borderWidth: 2,
    height: 28,
    width: 28,
  },
  footer: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 15, rowGap: 16 },
  more: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    height: 200,
    justifyContent: 'center',
    width: 148,
  },
  moreLabel: textStyles.heading,
  arrow: { marginTop: 8 },
});
