import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { FlatList, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';

import { setTeamRatingsModalVisibility } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useLingering } from '@/ui/overlays/overlayMotion';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { MealServiceSavorixCard } from './MealServiceSavorix';
import { selectEmptyMessage, selectTeamEntries } from './teamEntries';
import { TeamFeedbackRatingsModal } from './TeamFeedbackRatingsModal';
import { COMMENT_CARD_HEIGHT, NoEntries, TeamRatingsCommentCard } from './TeamRatingsCommentCard';
import { useTeamFeedbackRatingsInitialState } from './useTeamFeedbackRatingsInitialState';

const MARGIN = 16;
const TITLE_HEIGHT = 44;

/** What the user's colleagues thought of a delivered meal service. */
export function TeamFeedbackRatings() {
  const { isLoading, isModalVisible } = useTeamFeedbackRatingsInitialState();
  const isModalDrawn = useLingering(isModalVisible);
  return (
    <View style={styles.section}>
      {isLoading ? <Loading size="small" /> : <TeamFeedbackRatingsCard />}
      {isModalDrawn && <TeamFeedbackRatingsModal isVisible={isModalVisible} />}
    </View>
  );
}

function TeamFeedbackRatingsCard() {
  const dispatch = useV3Dispatch();
  const entries = useV3Selector(selectTeamEntries);
  const emptyMessage = useV3Selector(selectEmptyMessage);
  const cardWidth = Math.min(334, useWindowDimensions().width - 2 * MARGIN);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        onPress={() => dispatch(setTeamRatingsModalVisibility(true))}
        style={styles.viewAll}
      >
        <Text style={styles.viewAllText}>View All Reviews</Text>
        <CaretRightIcon color={colors.primary.p700} size={12} weight="bold" />
      </Pressable>
      {entries.length === 0 ? (
        <View style={[styles.strip, styles.emptyStrip]}>
          <MealServiceSavorixCard />
          <NoEntries message={emptyMessage} />
        </View>
      ) : (
        <FlatList
          ListHeaderComponent={MealServiceSavorixCard}
          contentContainerStyle={styles.strip}
          data={entries}
          horizontal
          initialNumToRender={2}
          renderItem={({ item }) => <TeamRatingsCommentCard item={item} width={cardWidth} />}
          showsHorizontalScrollIndicator={false}
          // The keyboard can only scroll a view that it can focus.
          tabIndex={0}
          windowSize={5}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  // As high with the spinner as with the cards, so that a reload doesn't move the page.
  section: { minHeight: TITLE_HEIGHT + COMMENT_CARD_HEIGHT + MARGIN },
  viewAll: {
    alignItems: 'center',
    alignSelf: 'flex-end',
    flexDirection: 'row',
    gap: 4,
    height: TITLE_HEIGHT,
    paddingHorizontal: MARGIN,
  },
  viewAllText: { ...textStyles.strong, color: colors.primary.p700 },
  strip: { gap: 10, paddingBottom: MARGIN, paddingHorizontal: MARGIN },
  emptyStrip: { flexDirection: 'row' },
});
