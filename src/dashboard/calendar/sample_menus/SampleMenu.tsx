import { StyleSheet, View } from 'react-native';

import { selectIsUserCompanyAdminForAnyLocation } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Banner, Banner_types } from '@/ui/surfaces/Banner';
import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/theme';
import { SampleMenuModal } from './SampleMenuModal';
import { useSampleMenuBanner } from './useSampleMenuState';

/** Tells administrators of the menus that await their review, and lists them. */
export function SampleMenu() {
  if (!useV3Selector(selectIsUserCompanyAdminForAnyLocation)) return null;
  return (
    <>
      <SampleMenuModal />
      <SampleMenuBanner />
    </>
  );
}

function SampleMenuBanner() {
  const { isVisible, menusCount, onViewClick } = useSampleMenuBanner();
  if (!isVisible) return null;
  return (
    <Banner padding={8} style={styles.banner} variant={Banner_types.warning}>
      <View style={styles.row}>
        <Text style={styles.text}>{`You have ${menusCount} sample menus awaiting\u00A0review: `}</Text>
        <OvButton
          accessibilityLabel="View sample menus"
          borderColor={colors.warning.w100}
          borderRadius={20}
          height={28}
          label="View"
          labelStyle={styles.view}
          onClick={onViewClick}
          variant={BUTTON_TYPES.icon}
          width={70}
        />
      </View>
    </Banner>
  );
}

const styles = StyleSheet.create({
  banner: { alignItems: 'center', marginBottom: 8, marginHorizontal: 10 },
  row: { alignItems: 'center', columnGap: 8, flex: 1, flexDirection: 'row', paddingLeft: 4 },
  text: { flex: 1, lineHeight: 18 },
  view: { fontSize: fontSizes.small },
});
