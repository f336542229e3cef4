import { memo } from 'react';
import { StyleSheet } from 'react-native';

import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { useV3Selector } from '@/dashboard/state/v3State';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { cpItemHasOrders } from '../../meal_experience/mealExperienceRules';
import { selectMenus } from '../navigationSelectors';
import { PantrioCPCard } from './PantrioCPCard';
import { RefectraCPCard } from './RefectraCPCard';

interface CpListViewProps {
  isHelpUsCurateBetter?: boolean;
  /** Menus that still lack something. They are listed even if the ordered dish has left them. */
  onlyMealIds?: number[];
}

/** One card for each menu that the user has had. */
export function CpListView({ isHelpUsCurateBetter = false, onlyMealIds }: CpListViewProps) {
  const menus = useV3Selector(selectMenus).filter(
    (menu) => onlyMealIds?.includes(menu.meal) ?? cpItemHasOrders(menu),
  );
  return (
    <FieldScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
      {menus.map((menu) => (
        <CPCard isHelpUsCurateBetter={isHelpUsCurateBetter} key={menu.meal} menu={menu} />
      ))}
    </FieldScrollView>
  );
}

const CPCard = memo(function CPCard({
  isHelpUsCurateBetter,
  menu,
}: {
  isHelpUsCurateBetter: boolean;
  menu: MealFeedback;
}) {
  return menu.isPantrio ? (
    <PantrioCPCard menu={menu} />
  ) : (
    <RefectraCPCard isHelpUsCurateBetter={isHelpUsCurateBetter} menu={menu} />
  );
});

const styles = StyleSheet.create({ list: { gap: 12, padding: 10 } });
