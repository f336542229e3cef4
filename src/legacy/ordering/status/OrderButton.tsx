import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { IconButton } from '../../widgets/buttons/IconButton';

interface OrderButtonProps {
  orderButtonText: string;
  /** Screen readers need this to tell the buttons of a list apart. */
  mealName: string;
  onPress: () => void;
  /** The badge about the availability, at the upper right corner. */
  badge: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The button that opens a meal. */
export function OrderButton({ orderButtonText, mealName, onPress, badge, style }: OrderButtonProps) {
  return (
    <View style={style}>
      <IconButton
        accessibilityLabel={`${orderButtonText}, ${mealName}`}
        onClick={onPress}
        style={styles.button}
      >
        <Text style={styles.text}>{orderButtonText}</Text>
        <ArrowRightIcon color={colors.brand_base_dark} size={14} weight="bold" />
      </IconButton>
      <View style={styles.badge}>{badge}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderColor: colors.brand_base,
    borderRadius: 22,
    borderWidth: 1,
    columnGap: 4,
    flexDirection: 'row',
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: 10,
  },
  text: { ...textStyles.strong, color: colors.brand_base_dark },
  // Wider than the button, so that the longest stamp stays on one line.
  badge: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    pointerEvents: 'none',
    position: 'absolute',
    right: -4,
    top: -10,
    width: 200,
  },
});
