import { StyleSheet, View } from 'react-native';

import { isUnorderedBox, type PickupCodeRow } from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import { CardList } from '@/ui/surfaces/CardList';
import { Text } from '@/ui/Text';
import { boxStyles, CodeAndDish, Owner } from './boxParts';

/** High enough for a dish's name with two lines. */
const CARD_HEIGHT = 124;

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
      <Owner {...box} userName={isUnorderedBox(box) ? box.eaterName : box.userName} />
      <CodeAndDish box={box} />
      <View style={styles.lastLine}>
        <Text numberOfLines={1} style={[boxStyles.detail, styles.partner]}>
          {box.vendor.name}
        </Text>
        <Text numberOfLines={1} style={[boxStyles.eater, styles.eater]}>
          {box.eaterName}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { height: CARD_HEIGHT, justifyContent: 'space-between' },
  lastLine: { columnGap: 12, flexDirection: 'row', justifyContent: 'space-between' },
  partner: { flexShrink: 1 },
  eater: { maxWidth: '60%' },
});
