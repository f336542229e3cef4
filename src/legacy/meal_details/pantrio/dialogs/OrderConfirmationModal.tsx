import { CheckCircle } from 'phosphor-react-native/src/icons/CheckCircle';
import { use, useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { Overlay } from '@/ui/overlays/Overlay';
import { Toast } from '@/ui/overlays/Toast';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { selectCalendarState } from '../../../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../../../state/store';
import { formatTimeWithTimezone } from '../../../widgets/dateFormatters';
import { MARGIN } from '../../../widgets/spacing';

const SHOWN_MS = 5000;

function getSuccessText({ meal }: { meal: PantrioMeal | null }): string {
  if (!meal) return '';
  const day = formatTimeWithTimezone(meal.time, meal.timezone, 'dddd, MMM D');
  return `Your ${day} ${meal.mealType} order has been placed.`;
}

/** Says that the order is placed, until its time is over or the screen is tapped. */
export function OrderConfirmationModal({
  hideModal,
  isVisible,
}: {
  hideModal: () => void;
  isVisible: boolean;
}) {
  const meal = useLegacySelector((state) => selectCalendarState(state).orderSavedNotification.meal);
  const top = use(SafeAreaInsetsContext)?.top ?? 0;
  const hide = useEffectEvent(hideModal);
  useEffect(() => {
    if (!isVisible) return undefined;
    const timer = setTimeout(() => hide(), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [isVisible]);

  const text = getSuccessText({ meal });
  return (
    <Overlay isVisible={isVisible} label={text} onPressOutside={hideModal} onRequestClose={hideModal}>
      <Toast announcement={text} style={[styles.toast, { marginTop: top + 68 }]}>
        <CheckCircle color={colors.success} size={28} weight="fill" />
        <Text style={styles.text}>{text}</Text>
      </Toast>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  // A tap on it reaches the backdrop, which closes it.
  toast: {
    borderRadius: 16,
    columnGap: 12,
    margin: MARGIN,
    padding: MARGIN,
    pointerEvents: 'none',
    zIndex: 1,
  },
  text: { ...textStyles.heading, flex: 1, lineHeight: 21 },
});
