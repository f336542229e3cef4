import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet, View } from 'react-native';

import type { PickupCodeRow } from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { PickupCodePill } from '../../widgets/meals/PickupCodePill';

export function LocationName({ locationName }: { locationName: string }) {
  return (
    <View style={styles.line}>
      <MapPinIcon color={colors.medium_slate} size={12} weight="bold" />
      <Text ellipsizeMode="middle" numberOfLines={1} style={[boxStyles.detail, styles.rest]}>
        {locationName}
      </Text>
    </View>
  );
}

interface OwnerProps {
  locationName: string;
  userEmail?: string | null;
  userName?: string | null;
}

/** The box's owner and its location. */
export const Owner = ({ locationName, userEmail, userName }: OwnerProps) => (
  <View>
    <View style={styles.ownerLine}>
      <Text numberOfLines={1} style={[boxStyles.name, styles.owner]}>
        {userName}
      </Text>
      <LocationName locationName={locationName} />
    </View>
    <Text numberOfLines={1} style={boxStyles.detail}>
      {userEmail}
    </Text>
  </View>
);

export function CodeAndDish({ box }: { box: PickupCodeRow }) {
  return (
    <View style={styles.line}>
      <PickupCodePill code={box.pickupCode} isSmall />
      <Text numberOfLines={2} style={[styles.rest, styles.dish]}>
        {box.menuItem}
      </Text>
    </View>
  );
}

export const boxStyles = StyleSheet.create({
  card: { backgroundColor: colors.bgUnshaded, borderRadius: 12, padding: 12 },
  name: { ...textStyles.strong, lineHeight: 20 },
  detail: { ...textStyles.caption, color: colors.medium_slate, lineHeight: 16 },
  eater: { ...textStyles.captionStrong, lineHeight: 16 },
});

const styles = StyleSheet.create({
  line: { alignItems: 'center', columnGap: 4, flexDirection: 'row', flexShrink: 1 },
  rest: { flexShrink: 1 },
  dish: { lineHeight: 18 },
  ownerLine: { columnGap: 12, flexDirection: 'row', justifyContent: 'space-between' },
  owner: { maxWidth: '65%' },
});
