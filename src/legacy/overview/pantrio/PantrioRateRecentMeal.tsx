import { StyleSheet } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { PAGES } from '../../constants';
import { formatTimeWithTimezone } from '../../widgets/dateFormatters';
import { SectionHeader } from '../../widgets/headers';
import { NoMealsCard } from '../../widgets/meals/NoMealsCard';
import { DefaultView } from '../../widgets/Placeholder';
import type { SectionProps } from '../InsightSection';
import { RecentMealCard } from '../rating/RecentMealCard';
import { RateMealItemRow } from './RateMealItemRow';
import { useActiveMealIndex } from './useActiveMealIndex';

export function PantrioRateRecentMeal({ userId }: SectionProps) {
  return (
    <>
      <SectionHeader>Rate Your Recent Meals</SectionHeader>
      <ActiveMeal userId={userId} />
    </>
  );
}

function ActiveMeal({ userId }: SectionProps) {
  const {
    activeMeal: meal,
    activeMealIndex: index,
    isLoading,
    isThereError,
    setActiveMealIndex,
    totalMeals,
  } = useActiveMealIndex();
  if (isLoading || isThereError) return <DefaultView hasFailed={isThereError} style={styles.loading} />;
  if (!meal) return <NoMealsPlaceHolder />;
  return (
    <RecentMealCard
      meal={{
        id: meal.id,
        date: formatTimeWithTimezone(meal.time, meal.timezone, 'ddd, MMMM D - h:mm A'),
        type: meal.mealType,
        name: meal.mealName,
        partner: meal.vendor.name,
        tags: meal.tags,
      }}
      onNext={index < totalMeals - 1 ? () => setActiveMealIndex(index + 1) : undefined}
      onPrevious={index > 0 ? () => setActiveMealIndex(index - 1) : undefined}
      onViewDetails={() => navigate('PantrioMealDetails', { mealId: meal.id })}
    >
      {meal.items.map((item) => (
        <RateMealItemRow item={item} key={item.id} mealId={meal.id} userId={userId} />
      ))}
    </RecentMealCard>
  );
}

function NoMealsPlaceHolder() {
  return (
    <NoMealsCard
      buttonLabel="Place order"
      illustration="tasteProfile"
      onPress={() => navigate(PAGES.pantrioCalendar)}
      sentences={['You have no past meals to rate.', 'Place an order and tell us what you think!']}
    />
  );
}

// As high as a meal with one dish, so that the page doesn't move much when another meal loads.
const styles = StyleSheet.create({ loading: { minHeight: 340 } });
