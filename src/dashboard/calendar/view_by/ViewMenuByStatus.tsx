import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import {
  VIEW_BY_CALENDAR_TYPE_LABEL,
  VIEW_BY_MENU_TYPE_LABEL,
} from '@/dashboard/state/constants/calendarConstants';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import { MenusViewTypeSelection } from './MenusViewTypeSelection';
import { useViewBySelectionState } from './useViewBySelectionState';

/** The calendar's current view, and the drawer that changes it. */
export function ViewMenuByStatus() {
  const [isVisible, setIsVisible] = useState(false);
  const { handleCancel, handleSave, ...selection } = useViewBySelectionState();
  const menus = VIEW_BY_MENU_TYPE_LABEL[selection.selectedViewByMenus];
  const [calendar] = VIEW_BY_CALENDAR_TYPE_LABEL[selection.selectedViewByCalendar].split(' ');
  return (
    <>
      <Pressable
        accessibilityLabel={`View menus by: ${menus}/${calendar}`}
        accessibilityRole="button"
        hitSlop={4}
        onPress={() => setIsVisible(true)}
        style={styles.chip}
      >
        <Text style={styles.menus}>{menus}</Text>
        <View style={styles.divider} />
        <Text style={styles.calendar}>{calendar}</Text>
        <CaretDownIcon color={colors.secondary.s900} size={12} weight="bold" />
      </Pressable>
      <MenusViewTypeSelection
        {...selection}
        isVisible={isVisible}
        onApply={() => {
          handleSave();
          setIsVisible(false);
        }}
        onClose={() => {
          handleCancel();
          setIsVisible(false);
        }}
      />
    </>
  );
}

const textSize = isNormalScreen ? fontSizes.small : fontSizes.xsmall;

const styles = StyleSheet.create({
  chip: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s200,
    borderRadius: 18,
    borderWidth: 1,
    columnGap: isNormalScreen ? 7 : 5,
    flexDirection: 'row',
    height: 36,
    justifyContent: 'center',
    width: isNormalScreen ? 180 : 156,
    ...shadows.touch,
  },
  menus: { ...textStyles.strong, fontSize: textSize },
  divider: { backgroundColor: colors.secondary.s300, height: 14, width: 1 },
  calendar: { fontSize: textSize },
});
