import { CalendarCheckIcon } from 'phosphor-react-native/src/icons/CalendarCheck';
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { ProhibitIcon } from 'phosphor-react-native/src/icons/Prohibit';
import { StackSimpleIcon } from 'phosphor-react-native/src/icons/StackSimple';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { MENU_STATUS_MAPPING, type MenuStatusType } from '@/dashboard/state/constants/calendarConstants';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface CpLevelMealStatusProps {
  /** Shown after the status text, or instead of it. */
  customText?: ReactNode;
  size?: 'large' | 'small';
  type: MenuStatusType;
}

const ICONS: Partial<Record<MenuStatusType, ReactNode>> = {
  endsIn: <ClockIcon color={MENU_STATUS_MAPPING.endsIn.textColor} size={12} weight="bold" />,
  limitedSupply: <StackSimpleIcon color={colors.warning.w50} size={12} weight="fill" />,
  orderBy: <CalendarCheckIcon color={MENU_STATUS_MAPPING.orderBy.textColor} size={12} weight="bold" />,
  soldOut: <ProhibitIcon color={MENU_STATUS_MAPPING.soldOut.textColor} size={12} weight="bold" />,
};

/** The status of a partner's meal, from preparation to delivery. */
export function CpLevelMealStatus({ customText, size = 'small', type }: CpLevelMealStatusProps) {
  const { bgColor, dotColor, hideDot, statusText, textColor } = MENU_STATUS_MAPPING[type];
  return (
    <View style={[styles.pill, size === 'large' && styles.large, { backgroundColor: bgColor }]}>
      {!hideDot && <View style={[styles.dot, { backgroundColor: dotColor }]} />}
      {ICONS[type]}
      {statusText && <Text style={[styles.text, { color: textColor }]}>{statusText}</Text>}
      {customText}
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: 12,
    flexDirection: 'row',
    gap: 4,
    height: 18,
    paddingHorizontal: 7,
  },
  large: { height: 24 },
  dot: { borderRadius: 5, height: 10, width: 10 },
  text: textStyles.captionStrong,
});
