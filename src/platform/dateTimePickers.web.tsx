/*
 * Lays a transparent browser input over each drawn field, so that taps, focus and keyboard go to
 * the input while `renderField` supplies the look. `write` turns a field's date into the input's
 * text, and `read` turns the chosen text back into a timestamp for `onChange`.
 */
import { useState } from 'react';
import { View } from 'react-native';

import type { DateTimeField, DateTimePickersProps } from './dateTimePickers';

type Mode = DateTimePickersProps['mode'];

const twoDigits = (value: number) => String(value).padStart(2, '0');

/**
 * Inputs accept only this zero-padded form, in local time: `new Date(2026, 2, 5, 9, 7)` gives
 * "2026-03-05" or "09:07".
 */
const write = (date: Date, mode: Mode) =>
  mode === 'time'
    ? `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
    : `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

/** With a time and without a zone, the text is read in the device's zone. */
const read = (text: string, mode: Mode, { value }: DateTimeField) =>
  Date.parse(mode === 'time' ? `${write(value, 'date')}T${text}` : `${text}T00:00`);

/** An invisible field of the browser covers each of ours, and opens the browser's picker. */
export function DateTimePickers({ mode, fields, renderField, rowStyle, fieldStyle }: DateTimePickersProps) {
  // Holds a label, which is also the key, so labels within a row must differ.
  const [focused, setFocused] = useState<string | null>(null);
  return (
    <View style={rowStyle}>
      {fields.map((field) => (
        <View key={field.label} style={fieldStyle}>
          {renderField(field, field.label === focused)}
          <input
            aria-label={field.label}
            min={field.minimumDate && write(field.minimumDate, mode)}
            onBlur={() => setFocused(null)}
            onChange={({ target }) => {
              // `required` makes a cleared input invalid, so its empty text never reaches `read`,
              // which would give NaN.
              if (target.validity.valid) field.onChange(read(target.value, mode, field));
            }}
            onClick={({ currentTarget }) => currentTarget.showPicker()}
            onFocus={() => setFocused(field.label)}
            required
            style={UNSEEN}
            type={mode}
            value={write(field.value, mode)}
          />
        </View>
      ))}
    </View>
  );
}

/**
 * Opacity hides the input but keeps it clickable and focusable, unlike `display: none`.
 */
const UNSEEN = {
  boxSizing: 'border-box',
  cursor: 'pointer',
  height: '100%',
  opacity: 0,
  position: 'absolute',
  width: '100%',
} as const;
