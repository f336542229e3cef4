import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { type DateTimeField, DateTimePickers, type DateTimePickersProps } from '@/platform/dateTimePickers';
import { ButtonPair } from '@/ui/buttons/ButtonPair';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

interface RangeDrawerProps {
  title: string;
  isVisible: boolean;
  onClose: () => void;
  /** Mounted anew at each opening, so its state never holds a cancelled choice. */
  children: ReactNode;
}

/** The drawer in which a start and an end are chosen: of a day's hours, or of an absence. */
export function RangeDrawer({ title, isVisible, onClose, children }: RangeDrawerProps) {
  return (
    <BottomDrawer height={0} isVisible={isVisible} onClose={onClose} style={styles.drawer} title={title}>
      {children}
    </BottomDrawer>
  );
}

interface RangeFormProps {
  mode: DateTimePickersProps['mode'];
  start: DateTimeField;
  end: DateTimeField;
  /** Why the range can't be saved. */
  error: string | false;
  isIncomplete?: boolean;
  onCancel: () => void;
  onSave: () => void;
}

export function RangeForm({
  mode,
  start,
  end,
  error,
  isIncomplete = false,
  onCancel,
  onSave,
}: RangeFormProps) {
  return (
    <>
      <DateTimePickers
        fields={[start, end]}
        fieldStyle={styles.field}
        mode={mode}
        renderField={({ label, text }, isActive) => (
          <>
            <Text style={styles.label}>{label}</Text>
            <View style={[styles.box, isActive && styles.activeBox]}>
              <Text style={styles.value}>{text}</Text>
            </View>
          </>
        )}
        rowStyle={styles.fields}
      />
      {/* Takes its space even when empty, so that an error doesn't move the pickers under the finger. */}
      <View style={styles.errorRoom}>
        {error && (
          <Text accessibilityRole="alert" style={styles.error}>
            {error}
          </Text>
        )}
      </View>
      <ButtonPair
        confirmLabel="Save"
        isConfirmDisabled={isIncomplete || error !== false}
        isDrawerFooter
        onCancel={onCancel}
        onConfirm={onSave}
      />
    </>
  );
}

const styles = StyleSheet.create({
  // High enough for the picker's wheels on a small iPhone.
  drawer: { maxHeight: '88%' },
  fields: { columnGap: 12, flexDirection: 'row', paddingHorizontal: 16, paddingTop: 16 },
  field: { flex: 1, rowGap: 8 },
  label: { ...textStyles.label, color: colors.secondary.s700 },
  box: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s100,
    borderColor: colors.secondary.s100,
    borderRadius: 8,
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 44,
  },
  activeBox: { borderColor: colors.secondary.s900 },
  value: { ...textStyles.label, fontSize: fontSizes.default },
  errorRoom: { justifyContent: 'center', minHeight: 36, paddingHorizontal: 16 },
  error: { color: colors.primary.p700, textAlign: 'center' },
});
