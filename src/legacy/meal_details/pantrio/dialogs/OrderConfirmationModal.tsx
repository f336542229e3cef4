import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { selectCalendarState } from '../../../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../../../state/store';
import { formatTimeWithTimezone } from '../../../widgets/dateFormatters';
import { MARGIN } from '../../../widgets/spacing';
import { TimedNotice } from '../../../widgets/TimedNotice';

const SHOWN_MS = 5000;

function getSuccessText({ meal }: { meal: PantrioMeal | null }): string {
  if (!meal) return '';
  const day = formatTimeWithTimezone(meal.time, meal.timezone, 'dddd, MMM D');
  return `Your ${day} ${meal.mealType} order has been placed.`;
}

/** Says that the order is placed. Disappears after some time or when the user taps the screen. */
export function OrderConfirmationModal({
  hideModal,
  isVisible,
}: {
  hideModal: () => void;
  isVisible: boolean;
}) {
  const meal = useLegacySelector((state) => selectCalendarState(state).orderSavedNotification.meal);
  const text = getSuccessText({ meal });
  return (
    <TimedNotice
      announcement={text}
      durationMs={SHOWN_MS}
      isVisible={isVisible}
      onClose={hideModal}
      style={styles.toast}
      top={68}
    >
      <CheckCircleIcon color={colors.success} size={28} weight="fill" />
      <Text style={styles.text}>{text}</Text>
    </TimedNotice>
  );
}

const styles = StyleSheet.create({
  toast: {
    borderRadius: 16,
    columnGap: 12,
    marginHorizontal: MARGIN,
    paddingHorizontal: MARGIN,
    paddingVertical: MARGIN,
  },
  text: { ...textStyles.heading, flex: 1, lineHeight: 21 },
});
