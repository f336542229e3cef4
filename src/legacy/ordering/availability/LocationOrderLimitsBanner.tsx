import { ProhibitIcon } from 'phosphor-react-native/src/icons/Prohibit';
import { WarningIcon } from 'phosphor-react-native/src/icons/Warning';
import { StyleSheet, View } from 'react-native';

import { MEAL_SERVICE_AVAILABILITY_STATUS } from '@/core/enums';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

export const LOCATION_ORDER_LIMITS_BANNER_VARIANT = {
  calendar: 'calendar',
  mealDetails: 'mealDetails',
} as const;

interface LocationOrderLimitsBannerProps {
  mealServiceAvailability: string | null | undefined;
  variant?: keyof typeof LOCATION_ORDER_LIMITS_BANNER_VARIANT;
}

const AT_CAPACITY = {
  Icon: ProhibitIcon,
  backgroundColor: colors.error_10,
  borderColor: colors.error_100,
  text: 'This location is at maximum order capacity. Please place your order at another location',
};

const WARNINGS: Partial<Record<string, typeof AT_CAPACITY>> = {
  [MEAL_SERVICE_AVAILABILITY_STATUS.atLocationCapacity]: AT_CAPACITY,
  [MEAL_SERVICE_AVAILABILITY_STATUS.limited]: {
    Icon: WarningIcon,
    backgroundColor: colors.warning_10,
    borderColor: colors.warning_100,
    text: 'Location almost at capacity. Please place your order soon',
  },
};

/** Warns that a location can take few more orders, or none. */
export function LocationOrderLimitsBanner({
  mealServiceAvailability,
  variant,
}: LocationOrderLimitsBannerProps) {
  const warning = WARNINGS[mealServiceAvailability ?? ''];
  if (!warning) return null;
  const { Icon, backgroundColor, borderColor, text } = warning;
  const isTight = variant === LOCATION_ORDER_LIMITS_BANNER_VARIANT.mealDetails;
  return (
    <View style={[styles.banner, { backgroundColor, borderColor }, isTight && styles.tight]}>
      <Icon color={borderColor} size={20} weight="bold" />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    borderRadius: 8,
    borderWidth: 1,
    columnGap: 8,
    flexDirection: 'row',
    padding: 12,
  },
  tight: { padding: 8 },
  text: { ...textStyles.captionLabel, flex: 1, lineHeight: 16 },
});
