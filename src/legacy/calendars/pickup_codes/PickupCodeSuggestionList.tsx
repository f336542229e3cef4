import { StyleSheet, TouchableOpacity } from 'react-native';

import type { BoxOwner } from '@/dashboard/calendar/pickup_codes/pickupCodeSearch';
import { CardList } from '@/ui/surfaces/CardList';
import { boxStyles, Owner } from './boxParts';

const CARD_HEIGHT = 62;

interface PickupCodeSuggestionListProps {
  suggestionList: BoxOwner[];
  showUser: (user: BoxOwner) => void;
}

/** The people that the search finds. */
export function PickupCodeSuggestionList({ suggestionList, showUser }: PickupCodeSuggestionListProps) {
  return (
    <CardList
      cardHeight={CARD_HEIGHT}
      data={suggestionList}
      keyExtractor={({ userEmail, userName }) => `${userEmail} ${userName}`}
      renderItem={({ item }) => (
        <TouchableOpacity
          accessibilityRole="button"
          onPress={() => showUser(item)}
          style={[boxStyles.card, styles.card]}
        >
          <Owner {...item} />
        </TouchableOpacity>
      )}
      source={suggestionList}
    />
  );
}

const styles = StyleSheet.create({ card: { height: CARD_HEIGHT, justifyContent: 'center' } });
