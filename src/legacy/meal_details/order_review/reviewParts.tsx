import { XIcon } from 'phosphor-react-native/src/icons/X';
import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { cents_to_dollars_display } from '@/core/values/money';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MealAvailabilityStatus } from '../../ordering/availability/MealAvailabilityStatus';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../../state/store';
import { IconButton } from '../../widgets/buttons/IconButton';

/** A dashed line. It is the top edge of a box, because iOS can only dash all four edges. */
export const DashedRule = () => (
  <View style={styles.rule}>
    <View style={styles.dashes} />
  </View>
);

/** Shown while the total loads, because the order can't be submitted before. */
export const TotalSpinner = () => (
  <ActivityIndicator
    accessibilityLabel="Loading the total"
    accessibilityRole="progressbar"
    color={colors.medium_slate}
    size="small"
  />
);

interface CurrentOrderProps {
  title: string;
  /** Lines without an `amount` show none. */
  lines: {
    amount?: number;
    availability?: string;
    itemId: number;
    name: string;
    onRemove?: () => void;
    quantity: number;
  }[];
  children: ReactNode;
}

/** The shaded box with the order's lines, and their sums below. */
export function CurrentOrder({ children, lines, title }: CurrentOrderProps) {
  return (
    <View style={styles.shaded}>
      <Text accessibilityRole="header" style={textStyles.heading}>
        {title}
      </Text>
      <DashedRule />
      {lines.map(({ amount, availability, itemId, name, onRemove, quantity }) => (
        <View key={itemId} style={styles.line}>
          <View style={styles.removable}>
            <View accessible style={[styles.row, styles.label]}>
              <Text style={styles.quantity}>{quantity}</Text>
              <View style={styles.dish}>
                <Text numberOfLines={2}>{name}</Text>
                <MealAvailabilityStatus mealAvailability={availability} />
              </View>
              {amount !== undefined && <Text>{cents_to_dollars_display(amount)}</Text>}
            </View>
            {onRemove && (
              <IconButton accessibilityLabel="Remove from the order" onClick={onRemove} style={styles.remove}>
                <XIcon color={colors.dark_charcoal} size={12} weight="bold" />
              </IconButton>
            )}
          </View>
          <DashedRule />
        </View>
      ))}
      {children}
    </View>
  );
}

interface BreakdownRowLineItemProps {
  rowLabel: ReactNode;
  /** Without an amount, the row is left out. */
  cents: number | null | undefined;
  isDeduction?: boolean;
  textStyle?: StyleProp<TextStyle>;
}

/** One of the order's totals. While a new one loads, the old one is invisible but keeps its space. */
export function BreakdownRowLineItem({ cents, isDeduction, rowLabel, textStyle }: BreakdownRowLineItemProps) {
  const isLoading = useLegacySelector((state) => !!selectOrderModal(state).orderTotalBreakdown.busy);
  if (typeof cents !== 'number') return null;
  return (
    <View accessible style={styles.row}>
      <Text style={[styles.label, styles.capitalised, textStyle]}>{rowLabel}</Text>
      <Text
        aria-hidden={isLoading}
        style={[textStyle, isDeduction && styles.deduction, isLoading && styles.unseen]}
      >
        {(isDeduction ? '- ' : '') + cents_to_dollars_display(cents)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  rule: { height: 1, overflow: 'hidden' },
  dashes: { borderColor: colors.lighter_slate, borderStyle: 'dashed', borderWidth: 1, height: 4 },
  shaded: { backgroundColor: colors.tannish, borderRadius: 12, padding: 12, rowGap: 10 },
  line: { rowGap: 10 },
  removable: { alignItems: 'center', columnGap: 10, flexDirection: 'row' },
  remove: {
    alignItems: 'center',
    backgroundColor: colors.gray_tone,
    borderRadius: 12,
    height: 24,
    justifyContent: 'center',
    width: 24,
  },
  row: { alignItems: 'baseline', columnGap: 10, flexDirection: 'row' },
  quantity: { ...textStyles.strong, minWidth: 12 },
  label: { flex: 1 },
  dish: { flex: 1, rowGap: 4 },
  capitalised: { textTransform: 'capitalize' },
  unseen: { opacity: 0 },
  deduction: { color: colors.preference_will_not_like },
});
