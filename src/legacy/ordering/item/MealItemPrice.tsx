import { ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { cents_to_dollars_display } from '@/core/values/money';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

/** Keeps the line's height when there is no price, so that the counter below doesn't move. */
const BLANK = '\u00a0';

interface MealItemPriceProps {
  basePrice: number;
  /** A money text, "Free", or nothing for a dish that can't be ordered. */
  buyInPrice?: string;
  isOrderTotalLoading: boolean;
  /** The size of both prices. */
  priceStyle?: StyleProp<TextStyle>;
  showBuyInPrice: boolean;
  subsidizedPrice: number;
  taxlabel?: boolean;
}

/** What one unit costs: the subsidised price after the struck full one, or a single price. */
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
          {/* Keeps its place under the spinner, so that nothing around it moves. */}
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
