import { StyleSheet, TouchableOpacity, View } from 'react-native';

import type { BoxOwner } from '@/dashboard/calendar/pickup_codes/pickupCodeSearch';
import { CardList } from '@/ui/surfaces/CardList';
import { Text } from '@/ui/Text';
import { boxStyles, LocationName } from './boxParts';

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
          <View style={styles.line}>
            <Text numberOfLines={1} style={[boxStyles.name, styles.name]}>
              {item.userName}
            </Text>
            <LocationName locationName={item.locationName} />
          </View>
          <Text numberOfLines={1} style={boxStyles.detail}>
            {item.userEmail}
          </Text>
        </TouchableOpacity>
      )}
      source={suggestionList}
    />
  );
}

const styles = StyleSheet.create({
  card: { height: CARD_HEIGHT, justifyContent: 'center' },
  line: { columnGap: 12, flexDirection: 'row', justifyContent: 'space-between' },
  name: { maxWidth: '65%' },
});
