import { useIsFocused } from '@react-navigation/native';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import { closeRatingsToast, selectQuickRateMealRatingsToast } from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { OvButton } from '@/ui/buttons/OvButton';
import { Toast } from '@/ui/overlays/Toast';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, textStyles } from '@/ui/theme/theme';
import {
  CommentRating,
  DislikeRating,
  HappyRating,
  LikeRating,
  NeutralRating,
  RatingsSummaryContainer,
  SadRating,
} from './ratingCounts';

const SHOWN_FOR = 5100;
const TITLE = 'Thank you for rating!';

const COUNTS = [
  ['sadRatingsCount', SadRating],
  ['neutralRatingsCount', NeutralRating],
  ['happyRatingsCount', HappyRating],
  ['likesCount', LikeRating],
  ['dislikeCount', DislikeRating],
  ['commentCount', CommentRating],
] as const;

/** Sums up what was rated, after the drawer has closed. Of the screens that mount it, the focused one draws it. */
export function RatingsToast() {
  const dispatch = useV3Dispatch();
  const isVisible = useV3Selector((state) => selectQuickRateMealRatingsToast(state).isVisible);
  // Runs even while another screen has the focus. Otherwise the toast would reappear when the user is back.
  useTimeInSight(isVisible, SHOWN_FOR, () => dispatch(closeRatingsToast()));
  return useIsFocused() && isVisible ? <RatingsToastContent /> : null;
}

function RatingsToastContent() {
  const dispatch = useV3Dispatch();
  const { data, mealServiceDate, mealType } = useV3Selector(selectQuickRateMealRatingsToast);

  const weekday = mealServiceDate && formatDate(mealServiceDate, DATE_FORMATS.dddd);
  const summary = ['Your', weekday, mealType, 'rating summary:'].filter(Boolean).join(' ').toUpperCase();
  return (
    <Toast announcement={TITLE} backgroundColor={colors.secondary.s900} style={styles.toast}>
      <View style={styles.thanks}>
        <View style={styles.picture}>
          <ThumbsUpIcon color={colors.secondary.s900} size={24} weight="fill" />
        </View>
        <View style={styles.texts}>
          <Text style={styles.title}>{TITLE}</Text>
          <Text style={styles.text}>
            Your feedback is crucial for us to tailor meals to your preferences.
          </Text>
        </View>
        <OvButton
          accessibilityLabel="Close"
          height={20}
          onClick={() => dispatch(closeRatingsToast())}
          style={styles.close}
          width={20}
        >
          <XIcon color={colors.secondary.s0} size={20} />
        </OvButton>
      </View>
      <View style={styles.line} />
      <Text style={styles.summary}>{summary}</Text>
      <RatingsSummaryContainer>
        {COUNTS.filter(([name]) => data[name]).map(([name, Count], index) => (
          <Fragment key={name}>
            {index > 0 && <View style={styles.divider} />}
            <Count count={data[name] ?? 0} />
          </Fragment>
        ))}
      </RatingsSummaryContainer>
    </Toast>
  );
}

const PICTURE = isNormalScreen ? 47 : 40;

const styles = StyleSheet.create({
  toast: {
    alignItems: 'stretch',
    borderRadius: 12,
    bottom: 10,
    flexDirection: 'column',
    gap: 10,
    left: 10,
    padding: 16,
    position: 'absolute',
    right: 10,
    zIndex: 3,
  },
  thanks: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  picture: {
    alignItems: 'center',
    backgroundColor: colors.warning.w50,
    borderRadius: PICTURE / 2,
    height: PICTURE,
    justifyContent: 'center',
    width: PICTURE,
  },
  texts: { flex: 1, gap: 2 },
  title: { ...textStyles.subtitle, color: colors.secondary.s0 },
  text: { color: colors.secondary.s0 },
  close: { alignSelf: 'flex-start' },
  line: { backgroundColor: colors.secondary.s700, height: 1 },
  summary: { ...textStyles.captionLabel, color: colors.secondary.s0, letterSpacing: 1 },
  divider: { backgroundColor: colors.secondary.s700, height: 20, width: 1 },
});
