import { StyleSheet, View } from 'react-native';

import { isUnorderedBox } from '@/dashboard/calendar/pickup_codes/pickupCodeSearch';
import type { PickupCodeRow } from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import { CardList } from '@/ui/surfaces/CardList';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { boxStyles, CodeAndDish, LocationName } from './boxParts';

const CARD_HEIGHT = 82;

export function PickupCodeCards({ meals }: { meals: PickupCodeRow[] }) {
  return (
    <CardList
      cardHeight={CARD_HEIGHT}
      data={meals}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <PickupCodeCard box={item} />}
      source={meals}
    />
  );
}

function PickupCodeCard({ box }: { box: PickupCodeRow }) {
  return (
    <View accessible style={[boxStyles.card, styles.card]} testID="pickup-code-card">
      <View style={styles.owner}>
        <Text numberOfLines={1} style={boxStyles.name}>
          {isUnorderedBox(box) ? box.eaterName : box.userName}
        </Text>
        <Text numberOfLines={1} style={boxStyles.detail}>
          {box.userEmail}
        </Text>
        <LocationName locationName={box.locationName} />
      </View>
      <View style={styles.rule} />
      <View style={styles.content}>
        <CodeAndDish box={box} />
        <Text numberOfLines={1} style={boxStyles.detail}>
          {box.vendor.name}
        </Text>
        <Text numberOfLines={1} style={boxStyles.eater}>
          {box.eaterName}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { columnGap: 10, flexDirection: 'row', height: CARD_HEIGHT },
  owner: { flex: 4, justifyContent: 'space-between' },
  rule: { backgroundColor: colors.gray_tone, width: 1 },
  content: { flex: 5, justifyContent: 'space-between' },
});
