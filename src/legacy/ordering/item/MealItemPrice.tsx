import { ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { cents_to_dollars_display } from '@/core/values/money';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

/** A space in place of a missing price keeps the line's height, so that the counter below doesn't move. */
const BLANK = '\u00a0';

interface MealItemPriceProps {
  basePrice: number;
  /** A price, "Free", or undefined if the dish can't be ordered. */
  buyInPrice?: string;
  isOrderTotalLoading: boolean;
  /** The text style of both prices. */
  priceStyle?: StyleProp<TextStyle>;
  showBuyInPrice: boolean;
  subsidizedPrice: number;
  taxlabel?: boolean;
}

/** The price of one unit. A subsidised price follows the full one, which is struck through. */
export function MealItemPrice({
  basePrice,
  buyInPrice,
  isOrderTotalLoading,
  priceStyle,
  showBuyInPrice,
  subsidizedPrice,
  taxlabel = false,
}: MealItemPriceProps) {
  const isReduced = basePrice !== subsidizedPrice && !showBuyInPrice;
  const [base, subsidized] = [basePrice, subsidizedPrice].map(cents_to_dollars_display);
  return (
    <View style={styles.row}>
      {isReduced ? (
        <>
          <Text accessibilityLabel={`Instead of ${base}`} style={[styles.struck, priceStyle]}>
            {base}
          </Text>
          <Text style={[styles.price, priceStyle]}>{subsidized}</Text>
        </>
      ) : (
        <View style={styles.single}>
          {/* The price is invisible under the spinner but keeps its space, so that nothing moves. */}
          <Text
            aria-hidden={isOrderTotalLoading}
            style={[styles.price, priceStyle, isOrderTotalLoading && styles.unseen]}
          >
            {showBuyInPrice ? (buyInPrice ?? BLANK) : base}
          </Text>
          {isOrderTotalLoading && (
            <ActivityIndicator
              accessibilityLabel="Loading price"
              color={colors.medium_slate}
              size="small"
              style={styles.spinner}
            />
          )}
        </View>
      )}
      {taxlabel && <Text style={styles.taxes}>Excludes taxes and fees</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 8, flexDirection: 'row', flexWrap: 'wrap' },
  single: { justifyContent: 'center', minHeight: 20, minWidth: 20 },
  struck: { color: colors.medium_slate, textDecorationLine: 'line-through' },
  price: { ...textStyles.strong, color: colors.black },
  unseen: { opacity: 0 },
  spinner: { height: 20, position: 'absolute', width: 20 },
  taxes: { ...textStyles.caption, color: colors.dark_charcoal },
});
