import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet, View } from 'react-native';

import { pickupBannerCompanyIds } from '@/core/config';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { selectLocation } from '../../state/app/header';
import { selectProductRecord } from '../../state/app/user';
import { useLegacySelector } from '../../state/store';

/** Says at which office the order will be. Only for companies that have asked for this. */
export function PickupLocationBanner() {
  const companyId = useLegacySelector((state) => selectProductRecord(state, 'pantrio')?.company.id);
  const locationName = useLegacySelector((state) => selectLocation(state, 'pantrio')?.name);
  if (companyId === undefined || !pickupBannerCompanyIds.includes(companyId)) return null;
  return (
    <View style={styles.banner}>
      <MapPinIcon color={colors.dark_charcoal} size={18} />
      <Text numberOfLines={2} style={styles.text}>
        Pickup : <Text style={textStyles.strong}>{locationName}</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    backgroundColor: '#EEF7FF',
    borderColor: '#5AAAFA',
    borderRadius: 8,
    borderWidth: 1,
    columnGap: 8,
    flexDirection: 'row',
    padding: 11,
  },
  text: { flex: 1 },
});
