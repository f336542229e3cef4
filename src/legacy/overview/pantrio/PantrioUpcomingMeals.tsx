import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { isNormalScreen } from '@/ui/theme/sizing';
import { PAGES } from '../../constants';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { addOptionNumberToMeals } from '../../state/pantrio/rules/mealLists';
import { useLegacySelector } from '../../state/store';
import { selectHasLoadFailed, selectSummaryState } from '../../state/summary/summarySelectors';
import { Carousel } from '../../widgets/Carousel';
import { SectionHeader } from '../../widgets/headers';
import { NO_UPCOMING_MEALS, NoMealsCard } from '../../widgets/meals/NoMealsCard';
import { DefaultView } from '../../widgets/Placeholder';
import { TabHeader } from '../../widgets/TabHeader';
import type { SectionProps } from '../InsightSection';
import { UpcomingMealCard } from './UpcomingMealCard';
import { mapUpcomingMealsByTab, type UpcomingTab } from './upcomingTabs';

const TABS = [
  { id: 'incomplete', label: 'Incomplete Meals' },
  { id: 'submitted', label: 'Submitted Meals' },
] as const;

export function PantrioUpcomingMeals({ userId }: SectionProps) {
  const meals = useLegacySelector((state) => selectSummaryState(state).upcomingMeals);
  const hasFailed = useLegacySelector((state) => selectHasLoadFailed(state, 'pantrio', 'upcomingMeals'));
  const [activeTab, setActiveTab] = useState<UpcomingTab>('incomplete');
  const mealsByTab = meals && mapUpcomingMealsByTab(meals);
  // Don't show a count before the meals have loaded, because 0 would mean that there are none.
  const tabs = mealsByTab
    ? TABS.map(({ id, label }) => ({ id, label: `${label} (${mealsByTab[id].length})` }))
    : TABS;
  return (
    <>
      <SectionHeader>Upcoming Meals</SectionHeader>
      <TabHeader
        activeTab={activeTab}
        labelStyle={styles.tabLabel}
        setTab={setActiveTab}
        style={styles.tabs}
        tabs={tabs}
      />
      {mealsByTab ? (
        <Meals
          activeTab={activeTab}
          emptyCard={meals.length > 0 ? activeTab : 'none'}
          key={activeTab}
          meals={mealsByTab[activeTab]}
          userId={userId}
        />
      ) : (
        <DefaultView hasFailed={hasFailed} style={styles.loading} />
      )}
    </>
  );
}

interface MealsProps extends SectionProps {
  activeTab: UpcomingTab;
  emptyCard: keyof typeof EMPTY_CARDS;
  meals: PantrioMeal[];
}

function Meals({ activeTab, emptyCard, meals, userId }: MealsProps) {
  if (meals.length === 0)
    return <NoMealsCard {...EMPTY_CARDS[emptyCard]} onPress={() => navigate(PAGES.pantrioCalendar)} />;
  return (
    <Carousel size={meals.length}>
      {addOptionNumberToMeals(meals).map((meal) => (
        <UpcomingMealCard activeTab={activeTab} key={meal.id} meal={meal} userId={userId} />
      ))}
    </Carousel>
  );
}

const EMPTY_CARDS = {
  none: {
    buttonLabel: 'View meal calendar',
    illustration: 'schedule',
    sentences: NO_UPCOMING_MEALS,
  },
  incomplete: {
    buttonLabel: 'View meal calendar',
    illustration: 'orderPlaced',
    sentences: [
      'Great job! You’ve selected all meals for the given time period.',
      'Enjoy your meals and make sure to rate!',
    ],
  },
  submitted: {
    buttonLabel: 'Place order',
    illustration: 'schedule',
    sentences: ["Don't go hungry!", 'Make sure to place orders for your upcoming meals.'],
  },
} as const;

const styles = StyleSheet.create({
  tabs: { backgroundColor: 'transparent', marginTop: -8 },
  tabLabel: { fontSize: isNormalScreen ? 15 : 13 },
  loading: { minHeight: 375 },
});
