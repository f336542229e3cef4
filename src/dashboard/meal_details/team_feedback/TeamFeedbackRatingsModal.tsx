import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import { selectMealDetailsMealServicesDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { OvInput } from '@/ui/fields/OvInput';
import { PageDrawer } from '@/ui/overlays/PageDrawer';
import { CardList } from '@/ui/surfaces/CardList';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { CPFilterView } from './CPFilterView';
import { TeamRatingsMealServiceSavorix } from './MealServiceSavorix';
import { ModalTopFilters } from './ModalTopFilters';
import { COMMENT_CARD_HEIGHT, NoEntries, TeamRatingsCommentCard } from './TeamRatingsCommentCard';
import { useTeamFeedbackRatingsModalState } from './useTeamFeedbackRatingsModalState';

/** All reviews of the meal service, narrowed by kind, partner and author. */
export function TeamFeedbackRatingsModal({ isVisible }: { isVisible: boolean }) {
  const state = useTeamFeedbackRatingsModalState();
  const { filteredData, handleOnClose } = state;
  return (
    <PageDrawer isVisible={isVisible} onClose={handleOnClose} title="Feedback">
      <View style={styles.head}>
        <MealServiceDetails />
        <TeamRatingsMealServiceSavorix />
        <ModalTopFilters handleTabClick={state.handleTabClick} selectedTab={state.selectedTab} />
      </View>
      <View style={styles.band}>
        <CPFilterView handleSelectCp={state.handleSelectCp} selectedCps={state.selectedCps} />
        <OvInput
          enterKeyHint="search"
          onChangeText={state.searchUserByName}
          placeholder="Search by Employee"
          rightIcon={<MagnifyingGlassIcon color={colors.secondary.s600} size={16} />}
          style={styles.search}
          value={state.searchString}
          width="100%"
        />
      </View>
      {filteredData.length === 0 ? (
        <View style={styles.aboveKeyboard}>
          <NoEntries message={state.emptyMessage} />
        </View>
      ) : (
        <CardList
          cardHeight={COMMENT_CARD_HEIGHT}
          data={filteredData}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) => (
            <View style={styles.card}>
              <TeamRatingsCommentCard item={item} />
            </View>
          )}
          source={filteredData}
        />
      )}
    </PageDrawer>
  );
}

function MealServiceDetails() {
  const service = useV3Selector(selectMealDetailsMealServicesDetails);
  if (!service) return null;
  const local = (format: string) =>
    formatDateWithTimezone({ date: service.time, format, timezoneValue: service.timezone });
  return (
    <View style={styles.details}>
      <Text style={textStyles.heading}>{local(DATE_FORMATS.DDDMMDD)}</Text>
      <View style={styles.line}>
        <Text style={[textStyles.strong, styles.fact]}>{service.mealType}</Text>
        <ClockIcon color={colors.secondary.s700} size={14} />
        <Text style={styles.fact}>{local(TIME_FORMATS.hhmmA)}</Text>
        <MapPinIcon color={colors.secondary.s700} size={14} />
        <Text style={styles.place}>{service.locationNameToDisplay}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { gap: 10, paddingHorizontal: 16, paddingVertical: 10 },
  details: { gap: 2 },
  line: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  fact: { flexShrink: 0, marginRight: 6 },
  place: { flexShrink: 1 },
  band: { backgroundColor: colors.background.b50, gap: 8, paddingHorizontal: 16, paddingVertical: 10 },
  aboveKeyboard: { height: 90 },
  card: { paddingHorizontal: 8 },
  search: { fontSize: fontSizes.small, height: 44 },
});
