import { TimerIcon } from 'phosphor-react-native/src/icons/Timer';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { Units } from '../itemPricing';

interface Stock {
  itemOrder?: Units;
  lastMinuteQuantityAvailable?: number | null;
  originalItemOrder?: Units;
}

/** Only unsaved units count, because saved ones are no longer part of the stock. */
function getItemQuantityLeft({ itemOrder, lastMinuteQuantityAvailable, originalItemOrder }: Stock): number {
  const stock = lastMinuteQuantityAvailable ?? 0;
  const added = itemOrder ? itemOrder.quantity - (originalItemOrder?.quantity ?? 0) : 0;
  // If others have ordered some of these units in the meantime, show how many are really left.
  return added > stock ? stock : stock - added;
}

/** How many boxes of a dish are left for last-minute orders. */
export function LastMinuteMenuItemQuantity({
  isOpenForLastMinOrders,
  showIcon = false,
  ...stock
}: Stock & { isOpenForLastMinOrders: boolean; showIcon?: boolean }) {
  if (!isOpenForLastMinOrders || (stock.lastMinuteQuantityAvailable ?? 0) <= 0) return null;
  return (
    <View style={styles.pill}>
      {showIcon && <TimerIcon color={colors.bgUnshaded} size={14} weight="bold" />}
      <Text style={styles.text}>{`${getItemQuantityLeft(stock)} Left`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    // Slightly darker than pure red, so that small white text is readable.
    backgroundColor: colors.lipstick,
    borderRadius: 11,
    columnGap: 4,
    flexDirection: 'row',
    height: 22,
    paddingHorizontal: 8,
  },
  text: { ...textStyles.bold, color: colors.bgUnshaded, fontSize: fontSizes.xsmall },
});
