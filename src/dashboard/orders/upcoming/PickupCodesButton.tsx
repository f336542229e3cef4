import { StyleSheet } from 'react-native';

import type { UpcomingOrder } from '@/dashboard/data/orders/ordersFormatters';
import {
  setOrderDetailsForPickupCodesModal,
  setPickupCodesBoxInfo,
  setPickupCodesModalVisibility,
} from '@/dashboard/data/orders/upcomingOrdersSlice';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** An order's first code, in the corner of its card. It opens the drawer with all of them. */
export function PickupCodesButton({ order }: { order: UpcomingOrder }) {
  const dispatch = useV3Dispatch();
  const [first, ...others] = order.pickupCodes;
  const open = () => {
    dispatch(setOrderDetailsForPickupCodesModal(order));
    dispatch(setPickupCodesBoxInfo(order.boxInfo));
    dispatch(setPickupCodesModalVisibility(true));
  };
  return (
    <OvButton
      accessibilityHint="Shows the boxes of this order"
      childrenContainerStyle={styles.pill}
      height={44}
      onClick={open}
      style={styles.button}
    >
      <Text style={styles.code}>
        {others.length > 0 ? `${first}, ` : first}
        {others.length > 0 && <Text style={styles.others}>{`+${others.length}`}</Text>}
      </Text>
    </OvButton>
  );
}

const styles = StyleSheet.create({
  button: {
    bottom: 0,
    justifyContent: 'flex-end',
    paddingBottom: 8,
    paddingRight: 12,
    position: 'absolute',
    right: 10,
  },
  pill: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s900,
    borderRadius: 12,
    height: 24,
    justifyContent: 'center',
    minWidth: 56,
    paddingHorizontal: 10,
  },
  code: { ...textStyles.strong, color: colors.secondary.s0, fontSize: 13 },
  others: { color: colors.text.link },
});
