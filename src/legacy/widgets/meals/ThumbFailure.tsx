import { StyleSheet } from 'react-native';

import type { RatedDish } from '../../state/ratings/ratingRecords';
import { nameRating, selectDishRating } from '../../state/ratings/ratingsSelectors';
import { useLegacySelector } from '../../state/store';
import { useRefusalInSight } from '../../useRefusalInSight';
import { FailureLine } from '../FailureLine';

/**
 * Says that a dish's thumb was refused, until the user rates the dish again. It also appears if the row wasn't on the
 * screen when that happened.
 */
export function ThumbFailure({ dish }: { dish: RatedDish }) {
  const isRefused = useLegacySelector((state) => selectDishRating(state, dish)?.isThumbRefused);
  useRefusalInSight(nameRating(dish));
  return isRefused ? <FailureLine style={styles.line} /> : null;
}

const styles = StyleSheet.create({ line: { justifyContent: 'flex-start', marginTop: 8 } });
