import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { PAGES } from '../../constants';
import { categorizeMealItemsToArray, get_meal_item_category } from '../../menuItemKinds';
import type { CateringDish } from '../../state/catering/cateringRecords';
import { set_current_session_ratings } from '../../state/ratings/ratingsOperations';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { rateSummaryMealItem } from '../../state/summary/cateringSummaryOperations';
import { selectCateringSummary, selectHasLoadFailed } from '../../state/summary/summarySelectors';
import { formatTimeWithTimezone } from '../../widgets/dateFormatters';
import { SectionHeader } from '../../widgets/headers';
import { DefaultView, NoData } from '../../widgets/Placeholder';
import type { SectionProps } from '../InsightSection';
import { RateDishRow } from './RateDishRow';
import { RecentMealCard } from './RecentMealCard';
import { useShownMeal } from './useShownMeal';

export function RateRecentMeals({ userId }: SectionProps) {
  return (
    <>
      <SectionHeader>Rate Your Recent Meals</SectionHeader>
      <RecentMeal userId={userId} />
    </>
  );
}

function RecentMeal({ userId }: SectionProps) {
  const dispatch = useLegacyDispatch();
  const past = useLegacySelector((state) => selectCateringSummary(state).past_meals);
  // Select only the id, because the meal's record changes with each new rating.
  const recentId = useLegacySelector((state) => selectCateringSummary(state).recent_meal?.id);
  const hasFailed = useLegacySelector((state) => selectHasLoadFailed(state, 'catering', 'meals'));

  // The most recent meal comes first, and then all past meals from the oldest on.
  const recent = past?.find(({ id }) => id === recentId);
  const ids = past && recent ? [recent, ...past].map(({ id }) => id) : [];
  const [position, setPosition] = useShownMeal(ids, 0);
  const meal = position === 0 ? recent : past?.[position - 1];

  // The page has loaded the ratings only for the most recent meal. The other meals' records contain only ratings of
  // earlier meals.
  const olderId = recent && meal !== recent ? meal?.id : undefined;
  useEffect(() => {
    if (olderId !== undefined)
      void dispatch(set_current_session_ratings({ product: 'catering', meal_id: olderId }));
  }, [dispatch, olderId]);

  if (past?.length === 0 && !hasFailed) {
    return (
      <Card style={styles.empty}>
        <NoData />
      </Card>
    );
  }
  if (!past || !recent || !meal) return <DefaultView hasFailed={hasFailed} style={styles.empty} />;
  return (
    <RecentMealCard
      meal={{
        id: meal.id,
        date: formatTimeWithTimezone(meal.time, meal.timezone.time_zone, 'dddd, MMMM DD'),
        type: meal.meal_type,
        name: meal.name,
        partner: meal.vendor.name,
        tags: meal.tags,
      }}
      onNext={position < past.length ? () => setPosition(position + 1) : undefined}
      onPrevious={position > 0 ? () => setPosition(position - 1) : undefined}
      onViewDetails={() => navigate(PAGES.cateringMealDetails, { id: meal.id })}
    >
      {categorizeMealItemsToArray(meal.items).map((item) => (
        <RateMealRow item={item} key={item.id} mealId={meal.id} userId={userId} />
      ))}
    </RecentMealCard>
  );
}

function RateMealRow({ item, mealId, userId }: SectionProps & { item: CateringDish; mealId: number }) {
  const dispatch = useLegacyDispatch();
  return (
    <RateDishRow
      dish={{ product: 'catering', meal_id: mealId, item_id: item.base_id }}
      image={item.image}
      name={item.name}
      priorThumb={item.prior_feedback?.is_positive}
      rate={(isPositive) => dispatch(rateSummaryMealItem(mealId, item.base_id, isPositive))}
      userId={userId}
    >
      <Text style={styles.category}>{get_meal_item_category(item).toUpperCase()}</Text>
      <Text numberOfLines={2} style={textStyles.heading}>
        {item.name}
      </Text>
    </RateDishRow>
  );
}

const styles = StyleSheet.create({
  empty: { justifyContent: 'center', minHeight: 200 },
  category: { ...textStyles.captionLabel, color: colors.medium_slate, fontSize: 11, letterSpacing: 0.5 },
});
