import { Pressable, StyleSheet } from 'react-native';

import type { PickupCodeUserSuggestion } from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import { CardList } from '@/ui/surfaces/CardList';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { useInfinteScroll } from './useInfinteScroll';

interface SearchSuggestionsProps {
  setSelectedUser: (user: PickupCodeUserSuggestion) => void;
  suggestionList: PickupCodeUserSuggestion[];
}

const CARD_HEIGHT = 48;

/** The people that match the search. */
export function SearchSuggestions({ setSelectedUser, suggestionList }: SearchSuggestionsProps) {
  const { onEndReached, visibleItems } = useInfinteScroll({ items: suggestionList, pageSize: 20 });
  if (suggestionList.length === 0) return <Text style={styles.nobody}> No Users Found</Text>;
  return (
    <CardList
      cardHeight={CARD_HEIGHT}
      data={visibleItems}
      keyExtractor={({ userEmail, userName }) => `${userEmail} ${userName}`}
      onEndReached={onEndReached}
      renderItem={({ item }) => (
        <Pressable
          accessibilityRole="button"
          onPress={() => setSelectedUser(item)}
          style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        >
          <Text numberOfLines={1} style={styles.name}>
            {item.userName}
          </Text>
          <Text numberOfLines={1} style={styles.email}>
            {item.userEmail}
          </Text>
        </Pressable>
      )}
      source={suggestionList}
    />
  );
}

const styles = StyleSheet.create({
  nobody: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    paddingVertical: 48,
    textAlign: 'center',
  },
  card: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderColor: colors.background.b0,
    borderRadius: 12,
    borderWidth: 1,
    columnGap: 8,
    flexDirection: 'row',
    height: CARD_HEIGHT,
    paddingHorizontal: 11,
  },
  pressed: { borderColor: colors.secondary.s900, ...shadows.touch },
  name: { ...textStyles.strong, flex: 1 },
  email: { ...textStyles.caption, color: colors.secondary.s600, flex: 1 },
});
