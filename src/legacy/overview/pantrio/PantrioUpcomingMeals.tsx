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
import { NoMealsCard } from '../../widgets/meals/NoMealsCard';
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
  // No counts until the meals are there: 0 would say that there are none.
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
        <Meals activeTab={activeTab} key={activeTab} meals={mealsByTab[activeTab]} userId={userId} />
      ) : (
        <DefaultView hasFailed={hasFailed} style={styles.loading} />
      )}
    </>
  );
}

function Meals({
  activeTab,
  meals,
  userId,
}: SectionProps & { activeTab: UpcomingTab; meals: PantrioMeal[] }) {
  if (meals.length === 0) return <NoMealsPlaceHolder activeTab={activeTab} />;
  return (
    <Carousel size={meals.length}>
      {addOptionNumberToMeals(meals).map((meal) => (
        <UpcomingMealCard activeTab={activeTab} key={meal.id} meal={meal} userId={userId} />
      ))}
    </Carousel>
  );
}

const EMPTY_CARDS = {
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

function NoMealsPlaceHolder({ activeTab }: { activeTab: UpcomingTab }) {
  return <NoMealsCard {...EMPTY_CARDS[activeTab]} onPress={() => navigate(PAGES.pantrioCalendar)} />;
}

const styles = StyleSheet.create({
  tabs: { backgroundColor: 'transparent', marginTop: -8 },
  tabLabel: { fontSize: isNormalScreen ? 15 : 13 },
  loading: { minHeight: 375 },
});
