import {
  type RouteProp,
  useFocusEffect,
  useIsFocused,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { AboveKeyboard } from '@/ui/pages/AboveKeyboard';
import { useReload } from '@/ui/pages/useReload';
import { loadMealDetail } from '../../../state/pantrio/order/orderLoading';
import type { PantrioMeal, PantrioItem } from '../../../state/pantrio/pantrioRecords';
import { selectOrderModal } from '../../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../../state/store';
import { AddSpecialItemConfirmationModal } from './AddSpecialItemConfirmationModal';
import { ItemBoxes } from './ItemBoxes';
import { ItemDescription } from './ItemDescription';
import { ItemFooter } from './ItemFooter';
import { ItemPicture } from './ItemPicture';
import { useAddItemState } from './useAddItemState';
import { useCounterInSight } from './useCounterInSight';

/** One dish of the open meal. Every change goes into the edited order at once; the meal's screen saves that. */
export function AddItem() {
  const navigation = useNavigation();
  const { itemId, mealId } = useRoute<RouteProp<LegacyRoutes, 'AddItem'>>().params;
  const dispatch = useLegacyDispatch();
  // Needed here, because the meal's screen reloads only while it is visible.
  useReload(useIsFocused(), () => dispatch(loadMealDetail({ mealId })).catch(() => undefined));
  const meal = useLegacySelector((state) => selectOrderModal(state).meal);
  const mealItem = meal?.id === mealId ? meal.items.find(({ id }) => id === itemId) : undefined;
  // The dish is missing if another screen has closed the meal or opened another one. Then go back, and the meal's
  // screen loads it again.
  useFocusEffect(() => {
    if (!mealItem && navigation.canGoBack()) navigation.goBack();
  });
  return meal && mealItem ? <ItemPage key={itemId} meal={meal} mealItem={mealItem} /> : null;
}

function ItemPage({ meal, mealItem }: { meal: PantrioMeal; mealItem: PantrioItem }) {
  const scrollView = useRef<ScrollView>(null);
  const state = useAddItemState(meal, mealItem, () => scrollView.current?.scrollToEnd());
  const { onDishLayout, onPageLayout } = useCounterInSight(scrollView);
  return (
    <AboveKeyboard>
      <FieldScrollView contentContainerStyle={styles.content} onLayout={onPageLayout} ref={scrollView}>
        <View onLayout={onDishLayout}>
          <ItemPicture mealItem={mealItem} />
          <ItemDescription
            itemOrder={state.itemOrder}
            meal={meal}
            mealItem={mealItem}
            originalItemOrder={state.originalItemOrder}
            price={state.price}
          />
        </View>
        {!meal.isSample && <ItemBoxes state={state} />}
      </FieldScrollView>
      <ItemFooter meal={meal} state={state} />
      <AddSpecialItemConfirmationModal
        buttonHandler={state.handleConfirmation}
        isVisible={state.addSpecialItemConfirmationModalVisibilty}
        mealItem={mealItem}
      />
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({ content: { gap: 12, paddingBottom: 28 } });
