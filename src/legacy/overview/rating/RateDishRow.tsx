import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import type { RatedDish } from '../../state/ratings/ratingRecords';
import { selectSessionRating } from '../../state/ratings/ratingsSelectors';
import { useLegacySelector } from '../../state/store';
import { DishPicture } from '../../widgets/meals/DishPicture';
import { ThumbFailure } from '../../widgets/meals/ThumbFailure';
import { Thumbs } from '../../widgets/meals/Thumbs';
import { MARGIN } from '../../widgets/spacing';

interface RateDishRowProps {
  dish: RatedDish;
  name: string;
  image: string | null | undefined;
  /** The user's rating from the meal's own data. It is shown until the user rates the dish again. */
  priorThumb: boolean | null | undefined;
  rate: (isPositive: boolean) => Promise<unknown>;
  userId: number | null;
  /** Shown between the picture and the thumbs. */
  children: ReactNode;
  /** Shown below the texts and the thumbs, across their whole width. */
  details?: ReactNode;
}

/**
 * A dish with its thumbs, for both products. It reads only its own rating, so that a new thumb renders no other row.
 */
export function RateDishRow({
  dish,
  name,
  image,
  priorThumb,
  rate,
  userId,
  children,
  details,
}: RateDishRowProps) {
  const track = useTrackAnalytics();
  const rating = useLegacySelector((state) => selectSessionRating(state, dish));
  const press = (isPositive: boolean) => {
    const event = { userId, mealId: dish.meal_id, product: dish.product };
    void track(EVENTS_TO_LOG_TO_FIREBASE.summaryPageRateClicked, event);
    void rate(isPositive);
  };
  return (
    <View style={styles.dish}>
      <View style={styles.row}>
        <DishPicture url={image} />
        <View style={styles.texts}>
          <View style={styles.row}>
            <View style={styles.texts}>{children}</View>
            <Thumbs
              name={name}
              onDislike={() => press(false)}
              onLike={() => press(true)}
              state={rating ? rating.is_positive : priorThumb}
            />
          </View>
          {details}
        </View>
      </View>
      <ThumbFailure dish={dish} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The rest of the right margin is part of the thumbs' touch areas.
  dish: { paddingLeft: MARGIN, paddingRight: 4, paddingVertical: 8 },
  row: { alignItems: 'center', flexDirection: 'row' },
  texts: { flex: 1 },
});
