import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import type { RatedDish } from '../../state/ratings/ratingRecords';
import { selectSessionRating } from '../../state/ratings/ratingsSelectors';
import { useLegacySelector } from '../../state/store';
import { DishPicture } from '../../widgets/DishPicture';
import { FailureLine } from '../../widgets/FailureLine';
import { MARGIN } from '../../widgets/spacing';
import { Thumbs } from '../../widgets/Thumbs';

interface RateDishRowProps {
  dish: RatedDish;
  name: string;
  image: string | null | undefined;
  /** The thumb that the meal came with. It shows until there is a rating in this session. */
  priorThumb: boolean | null | undefined;
  /** Resolves whether the thumb was saved. */
  rate: (isPositive: boolean) => Promise<boolean>;
  userId: number | null;
  /** The texts between picture and thumbs. */
  children: ReactNode;
  /** Below those texts, and as wide as they and the thumbs together. */
  details?: ReactNode;
}

/** A dish of either product with its thumbs. It reads its own rating, so that a thumb redraws no other row. */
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
  const [hasFailed, setHasFailed] = useState(false);
  const newest = useRef<Promise<boolean>>(null);
  const press = async (isPositive: boolean) => {
    const event = { userId, mealId: dish.meal_id, product: dish.product };
    void track(EVENTS_TO_LOG_TO_FIREBASE.summaryPageRateClicked, event);
    setHasFailed(false);
    const save = rate(isPositive);
    newest.current = save;
    const isSaved = await save;
    if (newest.current === save) setHasFailed(!isSaved);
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
              onDislike={() => void press(false)}
              onLike={() => void press(true)}
              state={rating ? rating.is_positive : priorThumb}
            />
          </View>
          {details}
        </View>
      </View>
      {hasFailed && <FailureLine style={styles.failure} />}
    </View>
  );
}

const styles = StyleSheet.create({
  // The thumbs' touch areas bring the rest of the right margin.
  dish: { paddingLeft: MARGIN, paddingRight: 4, paddingVertical: 8 },
  row: { alignItems: 'center', flexDirection: 'row' },
  texts: { flex: 1 },
  failure: { justifyContent: 'flex-start', marginTop: 8 },
});
