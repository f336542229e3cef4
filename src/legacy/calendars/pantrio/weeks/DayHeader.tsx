import { BarcodeIcon } from 'phosphor-react-native/src/icons/Barcode';
import { StyleSheet, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { byMealType, sortPure } from '@/core/values/comparators';
import { formatDate } from '@/core/values/dates';
import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { selectCalendarState, selectMealServicesOrders } from '../../../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../../../state/store';
import { IconButton } from '../../../widgets/buttons/IconButton';
import { usePantrioToday } from '../../officeToday';
import { usePickupCodeModalState } from '../../pickup_codes/usePickupCodeModalState';
import { OrderedMark } from '../card/OrderedMark';
import { NowPill, RedDot, TitleRow, ToggleHeader } from './headerParts';
import { SubsidyPie } from './SubsidyPie';

interface DayHeaderProps {
  date: string;
  /** Of the whole day, in percent. */
  subsidyUsed: number | undefined;
  isAMealFocused: boolean;
  isExpanded: boolean;
  onExpandToggle: () => void;
}

export function DayHeader({ date, subsidyUsed, isAMealFocused, isExpanded, onExpandToggle }: DayHeaderProps) {
  const isMarked = useLegacySelector(
    (state) => isAMealFocused && selectCalendarState(state).shouldScrollToMeal,
  );
  const isToday = usePantrioToday() === date;
  const title = formatDate(date, 'ddd, M/D');
  return (
    <ToggleHeader isExpanded={isExpanded} onExpandToggle={onExpandToggle} style={styles.header} title={title}>
      <TitleRow>
        {isMarked && <RedDot />}
        <Text accessibilityRole="header" style={[styles.date, isMarked && textStyles.bold]}>
          {title}
        </Text>
        {isToday && <NowPill label="Today" />}
        <SubsidyPie prefix="Daily" subsidyUsed={subsidyUsed} />
      </TitleRow>
      <View style={styles.buttons}>
        <MealServices date={date} title={title} />
        <AdminPickupCodeSection date={date} title={title} />
      </View>
    </ToggleHeader>
  );
}

interface DayButtonProps {
  date: string;
  /** Screen readers need this to tell the days' buttons apart. */
  title: string;
}

/** The day's meal services, each marked as ordered or not. It opens the user's orders. */
function MealServices({ date, title }: DayButtonProps) {
  const ofDay = useLegacySelector((state) => selectMealServicesOrders(state)[date]);
  const services = sortPure(ofDay ?? [], (first, second) => byMealType(first.mealType, second.mealType));
  return (
    <IconButton
      accessibilityLabel={services.length === 0 ? `My orders of ${title}` : undefined}
      onClick={() => navigate('MyOrders', { date })}
      style={[styles.outlined, styles.services]}
    >
      {services.map(({ mealType, hasOrder }, index) => (
        <View key={index} style={styles.service}>
          <Text style={styles.buttonText}>{mealType.toUpperCase()}</Text>
          <View
            accessibilityLabel={hasOrder ? 'ordered' : 'not ordered'}
            accessibilityRole="image"
            collapsable={false}
          >
            <OrderedMark hasOrder={hasOrder} />
          </View>
          {index < services.length - 1 && <View style={styles.separator} />}
        </View>
      ))}
    </IconButton>
  );
}

function AdminPickupCodeSection({ date, title }: DayButtonProps) {
  const { handleOpenPickupCodes, isAdmin } = usePickupCodeModalState(date);
  if (!isAdmin) return null;
  return (
    <IconButton
      accessibilityLabel={`Pickup Codes of ${title}`}
      onClick={handleOpenPickupCodes}
      style={styles.outlined}
    >
      <Text style={styles.buttonText}>{'Pickup Codes '}</Text>
      <BarcodeIcon color={colors.dark_charcoal} size={16} />
    </IconButton>
  );
}

const styles = StyleSheet.create({
  header: { padding: 12, rowGap: 8 },
  date: { ...textStyles.label, fontSize: fontSizes.default },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  outlined: {
    alignItems: 'center',
    borderColor: colors.gray_tone,
    borderRadius: 8,
    borderWidth: 1,
    flexDirection: 'row',
    minHeight: 36,
    paddingHorizontal: 8,
    paddingVertical: 6,
  },
  services: {
    alignContent: 'center',
    columnGap: 6,
    flexShrink: 1,
    flexWrap: 'wrap',
    minWidth: 44,
    rowGap: 4,
  },
  service: { alignItems: 'center', columnGap: 3, flexDirection: 'row' },
  buttonText: { ...textStyles.strong, fontSize: 11 },
  separator: { backgroundColor: colors.lighter_slate, height: 12, marginLeft: 3, width: 1 },
});
