import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { keepTogether } from '@/ui/keepTogether';
import { centsToDollarsDisplay } from '@/ui/money';
import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface OrderedItemProps {
  children?: ReactNode;
  image?: string | null;
  itemName: string;
  numItems: number;
}

/** One ordered dish in a summary. */
export function OrderedItem({ children, image, itemName, numItems }: OrderedItemProps) {
  return (
    <View accessible style={styles.line}>
      <Image source={{ uri: image ?? '' }} style={styles.picture} width={180} />
      <Text numberOfLines={2} style={styles.name}>
        <Text style={styles.quantity}>{numItems}x</Text> {keepTogether(itemName)}
      </Text>
      {children}
    </View>
  );
}

interface OrderedItemLevelDetailsProps extends Omit<OrderedItemProps, 'children'> {
  /** The user pays for the meal, not for its dishes. */
  isUserBuyIn: boolean;
  subtotal?: number | null;
}

/** The same with its price. */
export function OrderedItemLevelDetails({ isUserBuyIn, subtotal, ...item }: OrderedItemLevelDetailsProps) {
  return (
    <OrderedItem {...item}>
      {!isUserBuyIn && (
        <Text style={styles.cost}>{subtotal ? centsToDollarsDisplay(subtotal) : 'Full Subsidy'}</Text>
      )}
    </OrderedItem>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', columnGap: 12, flexDirection: 'row' },
  picture: { borderRadius: 8, height: 60, width: 60 },
  name: { color: colors.secondary.s700, flex: 1, lineHeight: 19 },
  quantity: { ...textStyles.bold, color: colors.secondary.s900 },
  cost: textStyles.strong,
});
