import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { selectServiceLine } from '../navigationSelectors';
import { ProductIcon } from './ProductIcon';

/** Day, meal type and time of the shown meal service, as far as they are known. */
export function MealServiceInfo({ hasProductIcon }: { hasProductIcon?: boolean }) {
  const { date, mealType, productType, time } = useV3Selector(selectServiceLine, shallowEqual);
  return (
    <View style={[styles.line, !hasProductIcon && styles.centred]}>
      {date && <Text style={styles.large}>{formatDate(date, DATE_FORMATS.DDDMMDD)}</Text>}
      {hasProductIcon && productType && <ProductIcon productType={productType} />}
      {mealType && <Text style={[textStyles.strong, styles.large]}>{mealType}</Text>}
      {time && (
        <View style={styles.time}>
          <ClockIcon color={colors.secondary.s700} size={14} weight="bold" />
          <Text style={styles.timeText}>{time}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', columnGap: 8, flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  centred: { justifyContent: 'center' },
  large: { fontSize: isNormalScreen ? fontSizes.xlarge : fontSizes.default },
  time: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  timeText: { color: colors.secondary.s700 },
});
