import { CalendarCheckIcon } from 'phosphor-react-native/src/icons/CalendarCheck';
import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import type { MenuItemPillState } from './menuItemRules';

export type PillSize = 'large' | 'small';

interface ItemPillProps {
  /** The whole sentence, where the pill shows only figures. */
  accessibilityLabel?: string;
  backgroundColor: string;
  children: ReactNode;
  icon?: ReactNode;
  size?: PillSize;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The form that all pills of a dish have in common. */
export const ItemPill = ({
  accessibilityLabel,
  backgroundColor,
  children,
  icon,
  size = 'small',
  style,
  textStyle,
}: ItemPillProps) => (
  <View
    accessibilityLabel={accessibilityLabel}
    accessibilityRole={accessibilityLabel ? 'image' : undefined}
    accessible={accessibilityLabel !== undefined}
    style={[styles.pill, size === 'large' && styles.large, { backgroundColor }, style]}
  >
    {icon}
    <Text numberOfLines={1} style={[styles.text, textStyle]}>
      {children}
    </Text>
  </View>
);

const Strong = ({ children }: { children: ReactNode }) => <Text style={styles.strong}>{children}</Text>;

interface SizedProps {
  size?: PillSize;
}

export const SamplePill = ({ size, style }: SizedProps & { style?: StyleProp<ViewStyle> }) => (
  <ItemPill
    backgroundColor={colors.tags.sampleMenu}
    size={size}
    style={[styles.wide, style]}
    textStyle={styles.sample}
  >
    Sample
  </ItemPill>
);

export const DeliveredPill = ({ size }: SizedProps) => (
  <ItemPill
    backgroundColor={colors.background.b100}
    size={size}
    style={styles.wide}
    textStyle={styles.delivered}
  >
    Delivered
  </ItemPill>
);

const clock = <ClockIcon color={colors.error.e100} size={13} weight="bold" />;

interface ItemsLeftPillProps extends SizedProps {
  count: number;
  isMealDetails?: boolean;
}

/** How many last-minute boxes are left. They are already made, so there won't be more. */
export const ItemsLeftPill = ({ count, isMealDetails = false, size }: ItemsLeftPillProps) => (
  <ItemPill backgroundColor={colors.error.e10} icon={clock} size={size} textStyle={styles.urgent}>
    <Strong>{count}</Strong>
    {isMealDetails ? '' : getPluralText(count, ' items', ' item')} left
  </ItemPill>
);

type EndsInPillProps = SizedProps &
  Pick<MenuItemPillState, 'hours' | 'isOpenForLastMinOrders' | 'minutes' | 'orderByTime'>;

/** The deadline, or the time that is left on its last day. */
export function EndsInPill({ hours, isOpenForLastMinOrders, minutes, orderByTime, size }: EndsInPillProps) {
  if (hours < 0 || minutes < 0 || isOpenForLastMinOrders) return null;
  if (orderByTime) {
    return (
      <ItemPill
        accessibilityLabel={`Order by ${orderByTime}`}
        backgroundColor={colors.info.i100}
        icon={<CalendarCheckIcon color={colors.secondary.s0} size={13} weight="bold" />}
        size={size}
        textStyle={styles.orderBy}
      >
        {orderByTime}
      </ItemPill>
    );
  }
  return (
    <ItemPill
      accessibilityLabel={`Ordering ends in ${hours} ${getPluralText(hours, 'hours', 'hour')} and ${minutes} ${getPluralText(minutes, 'minutes', 'minute')}`}
      backgroundColor={colors.error.e10}
      icon={clock}
      size={size}
      textStyle={styles.urgent}
    >
      Ends in <Strong>{hours}</Strong>h <Strong>{minutes}</Strong>m
    </ItemPill>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    borderRadius: 12,
    flexDirection: 'row',
    gap: 5,
    height: 19,
    justifyContent: 'center',
    paddingHorizontal: 7,
  },
  large: { height: 24 },
  wide: { width: 98 },
  text: { ...textStyles.caption, lineHeight: 16 },
  strong: textStyles.strong,
  sample: { ...textStyles.strong, color: colors.tags.sampleMenuText },
  delivered: { ...textStyles.label, color: colors.secondary.s600 },
  urgent: { color: colors.error.e100 },
  orderBy: { ...textStyles.strong, color: colors.secondary.s0 },
});
