import { StyleSheet, View } from 'react-native';

import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { FailureLine } from '../../widgets/FailureLine';
import { MARGIN } from '../../widgets/spacing';
import { PickupCodeCards } from './PickupCodeCards';
import { PickupCodeSuggestionList } from './PickupCodeSuggestionList';
import { SearchInput } from './SearchInput';
import type { PickupCodeModalContentState } from './usePickupCodeModalContentState';

/** Searches the day's boxes, or shows the people that the search has found. */
export function ListView(state: PickupCodeModalContentState) {
  return (
    <>
      <SearchInput onChange={state.search} showFilters={state.showFilters} value={state.searchedText} />
      <Text aria-live="polite" style={styles.summary}>
        {sumUp(state)}
      </Text>
      <View style={styles.list}>
        <Content {...state} />
      </View>
    </>
  );
}

function sumUp({ busy, filteredMeals, hasFailed, suggestionList, uniqueUsers }: PickupCodeModalContentState) {
  // Don't show 0, because that would mean that there are no boxes.
  if (busy || hasFailed) return null;
  if (suggestionList.length > 0) return 'RESULTS';
  return (
    <>
      (<Text style={styles.count}>{uniqueUsers.length}</Text> users -{' '}
      <Text style={styles.count}>{filteredMeals.length}</Text> items)
    </>
  );
}

function Content({
  busy,
  filteredMeals,
  hasFailed,
  noData,
  showUser,
  suggestionList,
}: PickupCodeModalContentState) {
  if (busy) return <Loading />;
  if (hasFailed) return <FailureLine style={styles.middle} />;
  if (noData) return <Text style={[styles.middle, styles.noData]}>{noData}</Text>;
  if (suggestionList.length === 0) return <PickupCodeCards meals={filteredMeals} />;
  return <PickupCodeSuggestionList showUser={showUser} suggestionList={suggestionList} />;
}

const styles = StyleSheet.create({
  summary: { color: colors.medium_slate, height: 38, lineHeight: 38, paddingHorizontal: MARGIN },
  count: { ...textStyles.bold, color: colors.dark_charcoal },
  // The list's own padding adds the missing 8.
  list: { backgroundColor: colors.bgShaded, flex: 1, paddingHorizontal: MARGIN - 8 },
  middle: { margin: 'auto' },
  noData: { ...textStyles.paragraph, color: colors.medium_slate, textAlign: 'center' },
});
