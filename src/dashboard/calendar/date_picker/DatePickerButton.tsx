import { CalendarDotsIcon } from 'phosphor-react-native/src/icons/CalendarDots';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { colors } from '@/ui/theme/theme';
import { DatePicker } from './DatePicker';
import type { DatePickerProps } from './useDatePicker';

const LABEL = 'Pick a date';

/** The calendar icon and its drawer. The picker exists only while that is open, so it always starts at `date`. */
export function DatePickerButton(props: Omit<DatePickerProps, 'onClose'>) {
  const [isVisible, setIsVisible] = useState(false);
  const close = () => setIsVisible(false);
  return (
    <>
      <OvButton accessibilityLabel={LABEL} height={36} onClick={() => setIsVisible(true)} width={44}>
        <CalendarDotsIcon color={colors.secondary.s900} size={22} />
      </OvButton>
      <BottomDrawer height={0} isVisible={isVisible} label={LABEL} onClose={close} style={styles.sheet}>
        <DatePicker {...props} onClose={close} />
      </BottomDrawer>
    </>
  );
}

const styles = StyleSheet.create({ sheet: { maxHeight: '88%' } });
