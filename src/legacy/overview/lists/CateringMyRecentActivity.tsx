import { longDate } from '../../widgets/dateFormatters';
import { DishPicture } from '../../widgets/meals/DishPicture';
import { InsightSection, type SectionProps } from '../InsightSection';
import { useInsight } from '../useInsight';
import { Figure } from './figures';
import { RowTexts, TopFive } from './TopFive';

/** The user's ratings of the last 30 days. Both overviews contain this section. */
export function CateringMyRecentActivity({ userId }: SectionProps) {
  const cards = {
    'Rated Meal Experiences': <CateringMyMealExperiences />,
    'Liked Menu Items': <RatedItems insight="recentlyLikedItems" title="Liked Menu Items" />,
    'Disliked Menu Items': <RatedItems insight="recentlyDislikedItems" title="Disliked Menu Items" />,
  };
  return <InsightSection cards={cards} title="My Recent Activity" userId={userId} />;
}

function CateringMyMealExperiences() {
  const list = useInsight('recentMealFeedback');
  return (
    <TopFive
      list={list}
      renderRow={({ image_url, meal_name, score, time, vendor_name }) => (
        <>
          <DishPicture rounded url={image_url} />
          <RowTexts date={longDate(time)} detail={vendor_name} name={meal_name} />
          <Figure value={score} />
        </>
      )}
      title={list.data?.length ? 'Rated Meals (Savorix Score)' : 'Rated Meal Experiences'}
    />
  );
}

interface RatedItemsProps {
  insight: 'recentlyLikedItems' | 'recentlyDislikedItems';
  title: string;
}

function RatedItems({ insight, title }: RatedItemsProps) {
  return (
    <TopFive
      list={useInsight(insight)}
      renderRow={({ menu_item, timestamp }) => (
        <>
          <DishPicture rounded url={menu_item.image_url} />
          <RowTexts date={longDate(timestamp)} name={menu_item.name} />
        </>
      )}
      title={title}
    />
  );
}
