import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { ToteSimpleIcon } from 'phosphor-react-native/src/icons/ToteSimple';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import { OvButton } from '@/ui/buttons/OvButton';
import { centsToDollarsDisplay } from '@/ui/money';
import { Card } from '@/ui/surfaces/Card';
import { Pill } from '@/ui/surfaces/Pill';
import { Text } from '@/ui/Text';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import { SubsidyUsedInformation } from './SubsidyUsedInformation';
import { Tooltip } from './Tooltip';
import {
  type InfoOfService,
  type OrderAndSubsidyInfo,
  useOrderAndSubsidyInfoState,
} from './useOrderAndSubsidyInfoState';

/** In a meal service's header: the number of ordered dishes and the remaining subsidy. */
export const OrdersAndSubsidyPill = memo(function OrdersAndSubsidyPill(service: InfoOfService) {
  const info = useOrderAndSubsidyInfoState(service);
  const { guestRemainingBudget, isBuyIn, isBuyInOrderCompleted, orderCount, showBuyInInfo } = info;
  const { showSubsidyInformation, subsidyPercentageUsed } = info;
  const [isTooltipVisible, setIsTooltipVisible] = useState(false);
  const hasTooltip = showSubsidyInformation && !isBuyIn;
  const toggleTooltip = () => setIsTooltipVisible((isVisible) => !isVisible);
  return (
    <View>
      <Card
        accessibilityLabel={describe(info)}
        accessible
        aria-expanded={hasTooltip ? isTooltipVisible : undefined}
        borderRadius={17}
        height={34}
        hitSlop={5}
        onClick={hasTooltip ? toggleTooltip : undefined}
        style={[styles.pill, showBuyInInfo && styles.buyIn]}
      >
        <OrdersInformation
          isBuyInOrderCompleted={showBuyInInfo && isBuyInOrderCompleted}
          orderCount={orderCount}
        />
        {showBuyInInfo && <BuyInInfo isCompleted={isBuyInOrderCompleted} />}
        {!isBuyIn && guestRemainingBudget !== null && <GuestSpendLimit budget={guestRemainingBudget} />}
        {!isBuyIn && (
          <SubsidyUsedInformation
            showLabel={false}
            showSubsidyInformation={showSubsidyInformation}
            usedSubsidyPercentage={subsidyPercentageUsed}
          />
        )}
      </Card>
      {hasTooltip && isTooltipVisible && (
        <Tooltip>
          <ToolTipContent onClose={toggleTooltip} usedSubsidyPercentage={subsidyPercentageUsed} />
        </Tooltip>
      )}
    </View>
  );
});

function describe(info: OrderAndSubsidyInfo): string {
  const { guestRemainingBudget, isBuyIn, isBuyInOrderCompleted, orderCount, showBuyInInfo } = info;
  const parts = [`${orderCount} ${getPluralText(orderCount, 'dishes', 'dish')} ordered`];
  if (showBuyInInfo) parts.push(isBuyInOrderCompleted ? 'order complete' : 'side available');
  if (!isBuyIn && guestRemainingBudget !== null) {
    parts.push(`${centsToDollarsDisplay(guestRemainingBudget)} remaining`);
  }
  if (!isBuyIn && info.showSubsidyInformation)
    parts.push(`${info.subsidyPercentageUsed}% of the subsidy used`);
  return parts.join(', ');
}

interface OrdersInformationProps {
  isBuyInOrderCompleted?: boolean;
  onClick?: () => void;
  orderCount: number;
}

export function OrdersInformation({
  isBuyInOrderCompleted = false,
  onClick,
  orderCount,
}: OrdersInformationProps) {
  const hasOrders = orderCount > 0;
  const OrderIcon = isBuyInOrderCompleted ? CheckCircleIcon : ToteSimpleIcon;
  return (
    <Pill
      alignItems="flex-start"
      backgroundColor={hasOrders ? colors.secondary.s900 : colors.background.b100}
      height={26}
      onClick={onClick}
      style={styles.orders}
      width={44}
    >
      <View style={styles.orderCount}>
        <OrderIcon color={hasOrders ? colors.success.s100 : colors.secondary.s400} size={16} weight="fill" />
        <Text style={[styles.count, hasOrders && styles.countOnDark]}>{orderCount}</Text>
      </View>
    </Pill>
  );
}

function BuyInInfo({ isCompleted }: { isCompleted: boolean }) {
  return <TwoLines first={isCompleted ? 'Order' : 'Side'} second={isCompleted ? 'Complete' : 'Available'} />;
}

function GuestSpendLimit({ budget }: { budget: number }) {
  return <TwoLines first={centsToDollarsDisplay(budget)} second="Remaining" />;
}

function TwoLines({ first, second }: { first: string; second: string }) {
  return (
    <View style={styles.twoLines}>
      <Text style={styles.firstLine}>{first}</Text>
      <Text style={styles.secondLine}>{second}</Text>
    </View>
  );
}

interface ToolTipContentProps {
  onClose: () => void;
  usedSubsidyPercentage: number;
}

function ToolTipContent({ onClose, usedSubsidyPercentage }: ToolTipContentProps) {
  return (
    <View style={styles.tooltip}>
      <SubsidyUsedInformation
        showLabel={false}
        showSubsidyInformation
        usedSubsidyPercentage={usedSubsidyPercentage}
      />
      <View>
        <Text style={styles.percentage}>{usedSubsidyPercentage}%</Text>
        <Text style={styles.secondLine}>Subsidy Used</Text>
      </View>
      <OvButton accessibilityLabel="Close" height={15} onClick={onClose} width={15}>
        <XIcon color={colors.secondary.s900} size={15} />
      </OvButton>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    columnGap: 3,
    flexDirection: 'row',
    marginHorizontal: 0,
    paddingHorizontal: 3,
    ...shadows.touch,
  },
  buyIn: { backgroundColor: colors.success.s10, borderColor: colors.success.s10 },
  orders: { paddingHorizontal: 7 },
  orderCount: { alignItems: 'center', columnGap: 5, flexDirection: 'row' },
  count: { ...textStyles.strong, color: colors.secondary.s500 },
  countOnDark: { color: colors.background.b0 },
  twoLines: { alignItems: 'flex-end', paddingHorizontal: 6 },
  firstLine: { ...textStyles.captionStrong, lineHeight: 14 },
  secondLine: { color: colors.secondary.s700, fontSize: fontSizes.xsmallMid, lineHeight: 13 },
  tooltip: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: 136,
  },
  percentage: textStyles.strong,
});
