import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { OrderTime } from './OrderTime';

interface LocationOrdersHeaderProps {
  locationName?: string;
  mealType: string;
  renderAddressDetailsOnNextLine?: boolean;
  time?: string;
}

const Dot = () => <View style={styles.dot} />;

/** Stands above the orders of one meal type at one location. */
export function LocationOrdersHeader({
  locationName,
  mealType,
  renderAddressDetailsOnNextLine = false,
  time,
}: LocationOrdersHeaderProps) {
  return (
    <View style={[styles.header, !renderAddressDetailsOnNextLine && styles.row]}>
      <View style={styles.row}>
        <Text style={textStyles.strong}>{mealType}</Text>
        <Dot />
        {time !== undefined && <OrderTime time={time} />}
        {time !== undefined && !renderAddressDetailsOnNextLine && <Dot />}
      </View>
      <View style={styles.location}>
        <MapPinIcon color={colors.secondary.s700} size={14} />
        <Text style={styles.name}>{locationName}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 16, rowGap: 2 },
  row: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  dot: { backgroundColor: colors.secondary.s500, borderRadius: 2, height: 3, width: 3 },
  location: { alignItems: 'center', columnGap: 3, flexDirection: 'row', flexShrink: 1 },
  name: { color: colors.secondary.s700, flexShrink: 1 },
});
