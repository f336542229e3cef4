import { PepperIcon } from 'phosphor-react-native/src/icons/Pepper';
import { ThermometerSimpleIcon } from 'phosphor-react-native/src/icons/ThermometerSimple';
import { StyleSheet, View } from 'react-native';

import { showSavorixScore } from '@/dashboard/common/savorixRule';
import type { MenuItem } from '@/dashboard/state/records';
import { colors } from '@/ui/theme/theme';
import { SavorixDisplay } from './SavorixDisplay';

interface MenuItemAttributeProps {
  isMealDetails?: boolean;
  isPantrio: boolean;
  item: Pick<MenuItem, 'isServedAtRoomTemperature' | 'isSpicy' | 'savorix'>;
}

/** Icons for spicy, served at room temperature and, on the meal details page, popular dishes. */
export function MenuItemAttribute({ isMealDetails = false, isPantrio, item }: MenuItemAttributeProps) {
  const { isServedAtRoomTemperature, isSpicy, savorix } = item;
  const shownScore = isMealDetails && showSavorixScore(savorix, isPantrio) ? savorix : null;
  if (!shownScore && !isSpicy && !isServedAtRoomTemperature) return null;
  return (
    <View style={styles.row}>
      {shownScore && <SavorixDisplay isMealDetails savorix={shownScore} />}
      {shownScore && (isSpicy || isServedAtRoomTemperature) && <View style={styles.dot} />}
      {isSpicy && (
        <View accessibilityLabel="Spicy" accessibilityRole="image" accessible>
          <PepperIcon color={colors.primary.p500} size={14} weight="fill" />
        </View>
      )}
      {isSpicy && isServedAtRoomTemperature && <View style={styles.divider} />}
      {isServedAtRoomTemperature && (
        <View accessibilityLabel="Served at room temperature" accessibilityRole="image" accessible>
          <ThermometerSimpleIcon color={colors.secondary.s600} size={14} weight="bold" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 5 },
  dot: { backgroundColor: colors.secondary.s400, borderRadius: 2, height: 4, width: 4 },
  divider: { backgroundColor: colors.secondary.s300, height: 14, width: 1 },
});
