import DateTimePicker from '@react-native-community/datetimepicker';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import type { DateTimePickersProps } from './dateTimePickers';

// Wheels beneath the row, not a compact picker in each field: our drawers are a `FullWindowOverlay`, which keeps itself
// in front of everything in the window, and so in front of the compact picker's popover.
export function DateTimePickers({ mode, fields, renderField, rowStyle, fieldStyle }: DateTimePickersProps) {
  const [activeIndex, setActiveIndex] = useState(0);
  const active = fields[activeIndex];
  return (
    <View>
      <View style={rowStyle}>
        {fields.map((field, index) => (
          <Pressable
            accessibilityLabel={field.label}
            accessibilityRole="button"
            accessibilityValue={{ text: field.text }}
            aria-selected={field === active}
            key={field.label}
            onPress={() => setActiveIndex(index)}
            style={fieldStyle}
          >
            {renderField(field, field === active)}
          </Pressable>
        ))}
      </View>
      {active && (
        <DateTimePicker
          display="spinner"
          // A new picker for each field, because wheels that still turn must not set the other field.
          key={active.label}
          minimumDate={active.minimumDate}
          mode={mode}
          onValueChange={({ nativeEvent }) => active.onChange(nativeEvent.timestamp)}
          style={styles.wheels}
          testID="picker-wheels"
          themeVariant="light"
          value={active.value}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ wheels: { alignSelf: 'center' } });
