import { View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { usePageSelector } from '@/dashboard/common/usePageContext';
import { useRowsInViewport } from '@/dashboard/common/useRowsInViewport';
import type { MenuItem } from '@/dashboard/state/records';
import { CARD_GAP, getCardHeight, MealItemCard } from './card/MealItemCard';
import { selectCardState } from './card/mealItemCardState';

/** About as many as fit under the page's header. */
const LEADING_CARDS = 2;

/** The cards of a list. Their heights are known, so scrolling measures the list once instead of each card. */
export function MenuItemContainer({ isLeading, items }: { isLeading: boolean; items: MenuItem[] }) {
  const heights = usePageSelector(
    (state, page) => items.map((item) => getCardHeight(selectCardState(state, page, item))),
    shallowEqual,
  );
  const { end, ref, start } = useRowsInViewport(
    heights.map((height) => height + CARD_GAP),
    isLeading ? LEADING_CARDS : 0,
  );
  return (
    <View collapsable={false} ref={ref}>
      {items.map((item, index) => (
        <MealItemCard
          height={heights[index] ?? 0}
          isVisibleOnScreen={index >= start && index < end}
          item={item}
          key={`${item.mealId}_${item.itemId}`}
        />
      ))}
    </View>
  );
}
