import { StyleSheet } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { PAGES } from '../../constants';
import { useLegacySelector } from '../../state/store';
import { selectCateringSummary, selectHasLoadFailed } from '../../state/summary/summarySelectors';
import { Carousel } from '../../widgets/Carousel';
import { SectionHeader } from '../../widgets/headers';
import { NO_UPCOMING_MEALS, NoMealsCard } from '../../widgets/meals/NoMealsCard';
import { DefaultView } from '../../widgets/Placeholder';
import { UpcomingMealCard } from './UpcomingMealCard';

export function UpcomingMeals() {
  return (
    <>
      <SectionHeader>Upcoming Meals</SectionHeader>
      <Meals />
    </>
  );
}

function Meals() {
  const meals = useLegacySelector((state) => selectCateringSummary(state).upcoming_meals);
  const hasFailed = useLegacySelector((state) => selectHasLoadFailed(state, 'catering', 'meals'));
  if (!meals || hasFailed) return <DefaultView hasFailed={hasFailed} style={styles.loading} />;
  if (meals.length === 0) return <NoMealsPlaceHolder />;
  return (
    <Carousel size={meals.length}>
      {meals.map((meal) => (
        <UpcomingMealCard key={meal.id} meal={meal} />
      ))}
    </Carousel>
  );
}

function NoMealsPlaceHolder() {
  return (
    <NoMealsCard
      buttonLabel="View meal calendar"
      illustration="buffet"
      onPress={() => navigate(PAGES.cateringCalendar, { locationId: undefined })}
      sentences={NO_UPCOMING_MEALS}
    />
  );
}

const styles = StyleSheet.create({ loading: { minHeight: 375 } });
