/*
 * Shows a field with a title and a summary, which opens a drawer of checkboxes grouped in
 * sections. The caller owns the selection: a tap works out a new list from `selectedIds` and hands
 * it to `onChange`, and the boxes follow once the caller passes that list back. The component
 * itself remembers only whether the drawer is open. Each change is reported at once, so closing
 * the drawer neither confirms nor reverts anything.
 */
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { useState } from 'react';
import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvCheckbox } from '@/ui/fields/OvCheckbox';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

export interface MultiSelectSection<Id> {
  /** The heading, if any. A section without items is left out. */
  text?: string;
  /**
   * The ids serve as React keys, so they must be unique within a section. An id that stands in two
   * sections is ticked in both, because the selection knows ids only.
   */
  items: readonly { id: Id; text: string }[];
}

interface MultiSelectProps<Id> {
  /** The drawer's title. The closed field shows it before the summary. */
  title: string;
  /** The names of the chosen items. */
  summary: readonly string[];
  sections: readonly MultiSelectSection<Id>[];
  /**
   * `summary` isn't derived from these ids, so the caller must update both together. Ids that no
   * section lists stay in the selection when another item is toggled.
   */
  selectedIds: readonly Id[];
  /** Called for each change, with the ids in the order in which they were chosen. */
  onChange: (ids: Id[]) => void;
  selectedColor: string;
  /** The label of an additional button that closes the drawer. */
  confirmText?: string;
  /**
   * Applies to the closed field, not to the drawer, and overrides the field's own styles.
   */
  style?: StyleProp<ViewStyle>;
}

/** A field that opens a drawer of checkboxes. */
export function MultiSelect<Id extends number | string>({
  title,
  summary,
  sections,
  selectedIds,
  onChange,
  selectedColor,
  confirmText,
  style,
}: MultiSelectProps<Id>) {
  const [isOpen, setIsOpen] = useState(false);
  // Shared by the drawer's own way of closing and the additional button, so both do the same and
  // neither calls `onChange`.
  const close = () => setIsOpen(false);
  // Builds a new array and leaves the caller's untouched. With 4 and 9 chosen, toggling 4 gives
  // [9]; toggling it again gives [9, 4], since a new choice goes to the end.
  const toggle = (id: Id) =>
    onChange(selectedIds.includes(id) ? selectedIds.filter((other) => other !== id) : [...selectedIds, id]);
  // Dropping empty sections avoids headings with nothing below them. The heading is also the
  // section's React key, with '' for none, so the remaining headings must differ and only one
  // section may go without.
  const filled = sections.filter(({ items }) => items.length > 0);
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        aria-expanded={isOpen}
        delayPressIn={0}
        onPress={() => setIsOpen(true)}
        style={[styles.field, style]}
      >
        <Text numberOfLines={2} style={styles.fieldText}>
          {title}: <Text style={textStyles.strong}>{summary.join(', ') || 'None'}</Text>
        </Text>
        <CaretDownIcon color={colors.medium_slate} size={16} />
      </TouchableOpacity>
      <BottomDrawer height={200} isVisible={isOpen} onClose={close} title={title}>
        <ScrollView contentContainerStyle={styles.list}>
          {filled.map(({ text, items }) => (
            <View key={text ?? ''}>
              {text !== undefined && (
                <Text accessibilityRole="header" style={styles.heading}>
                  {text}
                </Text>
              )}
              {items.map(({ id, text: label }) => (
                // A tap anywhere on the row counts. Screen readers and the keyboard find only the box.
                <Pressable
                  accessible={false}
                  key={id}
                  onPress={() => toggle(id)}
                  style={styles.row}
                  tabIndex={-1}
                >
                  <OvCheckbox
                    label={label}
                    labelStyle={[styles.label, selectedIds.includes(id) && textStyles.strong]}
                    onTintColor={selectedColor}
                    onValueChange={() => toggle(id)}
                    value={selectedIds.includes(id)}
                  />
                </Pressable>
              ))}
            </View>
          ))}
        </ScrollView>
        {confirmText !== undefined && (
          <OvButton
            height={48}
            label={confirmText}
            onClick={close}
            style={styles.confirm}
            variant={BUTTON_TYPES.primary}
          />
        )}
      </BottomDrawer>
    </>
  );
}

const styles = StyleSheet.create({
  field: {
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderColor: colors.gray_tone,
    borderRadius: 8,
    borderWidth: 1,
    columnGap: 4,
    flexDirection: 'row',
    minHeight: 44,
    paddingHorizontal: 12,
  },
  fieldText: { flex: 1, lineHeight: 17 },
  list: { padding: 16, rowGap: 16 },
  heading: { ...textStyles.captionStrong, color: colors.medium_slate, letterSpacing: 1, marginBottom: 4 },
  row: { justifyContent: 'center', minHeight: 44 },
  label: { marginLeft: 8 },
  confirm: { marginBottom: 16, marginHorizontal: 16 },
});
