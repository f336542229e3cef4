/*
 * Shows the upcoming Pantrio meals in tabs, one carousel of cards per tab. The meals come from the
 * summary state and are split by tab here, and the tab row and the carousel draw from the same
 * split. The chosen tab is local state. Until there are meals, a placeholder takes the carousel's
 * place and is told whether the load failed.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { PAGES } from '@/core/legacyConstants';
import { navigate } from '@/core/navigation/navigation';
import type { SectionProps } from '../../overview/InsightSection';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { addOptionNumberToMeals } from '../../state/pantrio/rules/mealLists';
import { useLegacySelector } from '../../state/store';
import { selectHasLoadFailed, selectSummaryState } from '../../state/summary/summarySelectors';
import { Carousel } from '../../widgets/Carousel';
import { SectionHeader } from '../../widgets/headers';
import { NoMealsCard } from '../../widgets/NoMealsCard';
import { DefaultView } from '../../widgets/Placeholder';
import { UpcomingMealCard } from './UpcomingMealCard';
import { UpcomingTabRow } from './UpcomingTabRow';
import { mapUpcomingMealsByTab, type UpcomingTab } from './upcomingTabs';

export function PantrioUpcomingMeals({ userId }: SectionProps) {
  const meals = useLegacySelector((state) => selectSummaryState(state).upcomingMeals);
  const hasFailed = useLegacySelector((state) => selectHasLoadFailed(state, 'pantrio', 'upcomingMeals'));
  const [activeTab, setActiveTab] = useState<UpcomingTab>('incomplete');
  // A missing list stays falsy here, which keeps "not loaded" apart from "loaded, but this tab is
  // empty". The first shows the placeholder, the second the card for no meals.
  const mealsByTab = meals && mapUpcomingMealsByTab(meals);
  // The `key` makes React build a new `Meals` for each tab, so `furthest` starts at 0 again after
  // a switch.
  return (
    <>
      <SectionHeader>Upcoming Meals</SectionHeader>
      <UpcomingTabRow activeTab={activeTab} mealsByTab={mealsByTab} onChange={setActiveTab} />
      {mealsByTab ? (
        <Meals activeTab={activeTab} key={activeTab} meals={mealsByTab[activeTab]} userId={userId} />
      ) : (
        <DefaultView hasFailed={hasFailed} style={styles.loading} />
      )}
    </>
  );
}

/** A large office has hundreds of upcoming menus: only so many are drawn beyond the furthest that was seen. */
const CARDS_AHEAD = 4;

function Meals({
  activeTab,
  meals,
  userId,
}: SectionProps & { activeTab: UpcomingTab; meals: PantrioMeal[] }) {
  const [furthest, setFurthest] = useState(0);
  // Numbering comes before the slice, so it works on the tab's whole list and not just on the
  // drawn cards.
  const options = addOptionNumberToMeals(meals);
  if (meals.length === 0) return <NoMealsPlaceHolder activeTab={activeTab} />;
  // The carousel gets the full count, although it holds fewer cards. At first 0 + 1 + 4 = 5 are
  // drawn, and after index 3 it is 8. `furthest` never falls, so swiping back removes no card.
  return (
    <Carousel setCarouselActiveIndex={(index) => setFurthest(Math.max(index, furthest))} size={meals.length}>
      {options.slice(0, furthest + 1 + CARDS_AHEAD).map((meal) => (
        <UpcomingMealCard activeTab={activeTab} key={meal.id} meal={meal} userId={userId} />
      ))}
    </Carousel>
  );
}

/**
 * Keyed by tab, so a new tab needs an entry here. `as const` keeps the illustration names as
 * literal types instead of plain strings.
 */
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

/**
 * The button opens the Pantrio calendar from either tab; only its label differs.
 */
function NoMealsPlaceHolder({ activeTab }: { activeTab: UpcomingTab }) {
  return <NoMealsCard {...EMPTY_CARDS[activeTab]} onPress={() => navigate(PAGES.pantrioCalendar)} />;
}

const styles = StyleSheet.create({ loading: { minHeight: 375 } });
