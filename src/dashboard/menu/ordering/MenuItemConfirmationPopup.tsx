import type { Icon } from 'phosphor-react-native';
import { ClockCountdownIcon } from 'phosphor-react-native/src/icons/ClockCountdown';
import { ShieldCheckIcon } from 'phosphor-react-native/src/icons/ShieldCheck';
import { ThermometerSimpleIcon } from 'phosphor-react-native/src/icons/ThermometerSimple';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import type { OrderNotices } from './orderingGates';

/** Notices to confirm before ordering a dish for the first time. */
export function MenuItemConfirmationPopup({
  isItemAllergenFree,
  isLastMinuteOrdering,
  showRoomTemperatureWarning,
}: OrderNotices) {
  return (
    <View style={styles.notices}>
      {showRoomTemperatureWarning && (
        <ConfirmationPopup
          Icon={ThermometerSimpleIcon}
          description="Please note this item is intended to be served at room temperature"
          title="Served Room at Temperature"
        />
      )}
      {isItemAllergenFree && (
        <ConfirmationPopup
          Icon={ShieldCheckIcon}
          description="This item is intended for people who are allergic to the following allergens:gluten, dairy, nuts, eggs, soy, fish, shellfish, sesame. This item may have fewer seasonings or sauces compared to other selections in your menu"
          title="Allergen Friendly Box"
        />
      )}
      {isLastMinuteOrdering && (
        <ConfirmationPopup
          Icon={ClockCountdownIcon}
          description="This is a Last Minute Order, and will be assigned immediately. You will not be able to make any changes or cancel this order. Please confirm that you want to proceed"
          title="Last Minute Orders"
        />
      )}
    </View>
  );
}

function ConfirmationPopup({
  Icon: NoticeIcon,
  description,
  title,
}: {
  Icon: Icon;
  description: string;
  title: string;
}) {
  return (
    <View style={styles.notice}>
      <NoticeIcon color={colors.secondary.s900} size={32} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.description}>{description}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notices: { alignSelf: 'stretch', gap: 12, marginTop: 12 },
  notice: {
    alignItems: 'center',
    backgroundColor: colors.background.b50,
    borderRadius: 16,
    gap: 8,
    padding: 20,
  },
  title: { ...textStyles.subtitle, textAlign: 'center' },
  description: { color: colors.secondary.s700, lineHeight: 20, textAlign: 'center' },
});
