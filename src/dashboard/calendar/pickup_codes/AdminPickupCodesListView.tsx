import { StyleSheet, View } from 'react-native';

import { LoadFailure } from '@/ui/pages/LoadFailure';
import { CardList } from '@/ui/surfaces/CardList';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { PICKUP_CODE_CARD_HEIGHT, PickupCodeCard } from './PickupCodeCard';
import { SearchSuggestions } from './SearchSuggestions';
import type { PickupCodesList } from './useAdminPickupCodesState';

/** The sheet's lower part: a summary line, and below it the boxes or the people that match the search. */
export function AdminPickupCodesListView(list: PickupCodesList) {
  const { hasFailed, isUserSelected, mealType, totalMeals, totalUsers } = list;
  return (
    <>
      <View style={styles.summary}>
        {!hasFailed && (
          <Text aria-live="polite" style={isUserSelected ? textStyles.heading : styles.counts}>
            {isUserSelected ? mealType : `( ${totalUsers} Users - ${totalMeals} Items )`}
          </Text>
        )}
      </View>
      <View style={styles.place}>
        <Content {...list} />
      </View>
    </>
  );
}

function Content({ isUserSelected, mealsToDisplay, ...list }: PickupCodesList) {
  if (list.isLoading) return <Loading />;
  if (list.hasFailed) return <LoadFailure onRefresh={list.onRefresh} />;
  if (mealsToDisplay.length === 0) {
    return (
      <Text style={styles.empty}>No meals in the selected date for this company and location selection</Text>
    );
  }
  return (
    <View style={styles.ground}>
      {list.isSearching ? (
        <SearchSuggestions setSelectedUser={list.setSelectedUser} suggestionList={list.suggestionList} />
      ) : (
        <CardList
          cardHeight={PICKUP_CODE_CARD_HEIGHT}
          data={mealsToDisplay}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <PickupCodeCard isUserSelected={isUserSelected} meal={item} />}
          source={mealsToDisplay}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { justifyContent: 'center', minHeight: 34, paddingHorizontal: 16 },
  counts: { ...textStyles.label, color: colors.secondary.s700 },
  place: { flex: 1, marginBottom: 10, marginHorizontal: 10 },
  ground: {
    backgroundColor: colors.background.b100,
    borderRadius: 16,
    flexShrink: 1,
    overflow: 'hidden',
  },
  empty: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    margin: 'auto',
    maxWidth: 240,
    textAlign: 'center',
  },
});
