import { EyeIcon } from 'phosphor-react-native/src/icons/Eye';
import { TimerIcon } from 'phosphor-react-native/src/icons/Timer';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface MealStatusIconPillProps {
  isSample?: boolean;
  isOpenForLastMinOrders?: boolean;
  locksSoon?: boolean;
  /** Moves the pill down, below the option pill. */
  areThereMealOptions: boolean;
}

/** White text is readable only on red. */
function getPill({ isSample, isOpenForLastMinOrders, locksSoon }: MealStatusIconPillProps) {
  if (isSample)
    return { Icon: EyeIcon, ground: colors.electric_lav, ink: colors.dark_charcoal, text: 'SAMPLE MEAL' };
  if (locksSoon) return { Icon: TimerIcon, ground: '#ff7900', ink: colors.dark_charcoal, text: 'ENDS SOON' };
  return isOpenForLastMinOrders
    ? { Icon: TimerIcon, ground: '#ff0000', ink: colors.bgUnshaded, text: 'LAST MIN' }
    : null;
}

/** Positions itself at the right side of a meal's large picture. */
export function MealStatusIconPill(status: MealStatusIconPillProps) {
  const pill = getPill(status);
  if (!pill) return null;
  return (
    <View style={[styles.pill, { backgroundColor: pill.ground, top: status.areThereMealOptions ? 60 : 20 }]}>
      <pill.Icon color={pill.ink} size={14} weight="bold" />
      <Text style={[styles.text, { color: pill.ink }]}>{pill.text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    borderRadius: 13,
    columnGap: 4,
    flexDirection: 'row',
    height: 26,
    justifyContent: 'center',
    minWidth: 92,
    paddingHorizontal: 10,
    position: 'absolute',
    right: 20,
    zIndex: 1,
  },
  text: { ...textStyles.bold, fontSize: 11 },
});
