import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, View, type ViewStyle } from 'react-native';

export interface DateTimeField {
  /** For screen readers: what the field is for, and what it shows. */
  label: string;
  text: string;
  /** The time that the picker shows when it opens, in the device's zone. */
  value: Date;
  minimumDate?: Date;
  /** Only called for a choice, never for a dismissal. */
  onChange: (timestamp: number) => void;
}

export interface DateTimePickersProps {
  mode: 'date' | 'time';
  fields: readonly DateTimeField[];
  /** Draws a field; this module handles its taps. `isActive`: a picker beneath the row is setting this field. */
  renderField: (field: DateTimeField, isActive: boolean) => ReactNode;
  rowStyle: StyleProp<ViewStyle>;
  fieldStyle: StyleProp<ViewStyle>;
}

/** A row of days or times of day that the system's picker sets. On Android a tap on one opens a dialog. */
export function DateTimePickers({ mode, fields, renderField, rowStyle, fieldStyle }: DateTimePickersProps) {
  // Not the library's view, which opens the dialog again whenever its props change.
  const open = ({ minimumDate, onChange, value }: DateTimeField) =>
    DateTimePickerAndroid.open({
      minimumDate,
      mode,
      onValueChange: ({ nativeEvent }) => onChange(nativeEvent.timestamp),
      value,
    });
  return (
    <View style={rowStyle}>
      {fields.map((field) => (
        <Pressable
          accessibilityLabel={field.label}
          accessibilityRole="button"
          accessibilityValue={{ text: field.text }}
          key={field.label}
          onPress={() => open(field)}
          style={fieldStyle}
        >
          {renderField(field, false)}
        </Pressable>
      ))}
    </View>
  );
}
