import { HandHeartIcon } from 'phosphor-react-native/src/icons/HandHeart';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';

import { getDishPage } from '@/dashboard/common/dishPage';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';
import { ShrinkingText } from '@/ui/ShrinkingText';
import { colors, textStyles } from '@/ui/theme/theme';

interface ThankYouMessageProps {
  isMealDetails: boolean;
  mealIdsForItems: number[];
  onTimeUp: () => void;
}

const THANKS_TIME = 3000;

export function ThankYouMessage({ isMealDetails, mealIdsForItems, onTimeUp }: ThankYouMessageProps) {
  const dispatch = useV3Dispatch();
  // Without this, the marks would bring the thank-you message back later.
  const clearMarks = useEffectEvent(() => {
    dispatch(getDishPage(isMealDetails).setRatedMealIds({ mealIds: mealIdsForItems, value: false }));
  });
  useEffect(() => () => clearMarks(), []);
  useTimeInSight(true, THANKS_TIME, onTimeUp);
  return (
    <View style={styles.pill}>
      <View style={styles.badge}>
        <HandHeartIcon color={colors.secondary.s0} size={20} weight="fill" />
      </View>
      <ShrinkingText accessibilityRole="alert" style={styles.text}>
        Thanks! Your feedback shapes our menus
      </ShrinkingText>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s900,
    borderRadius: 17,
    flexDirection: 'row',
    gap: 8,
    height: 34,
    marginVertical: 3,
    paddingRight: 14,
  },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.primary.p500,
    borderRadius: 18,
    height: 36,
    justifyContent: 'center',
    marginLeft: -1,
    width: 36,
  },
  text: { ...textStyles.label, color: colors.secondary.s0, flex: 1, textAlign: 'center' },
});
