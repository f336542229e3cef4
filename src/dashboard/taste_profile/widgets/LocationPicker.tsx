import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Picker } from '@/ui/fields/Picker';
import { colors, textStyles } from '@/ui/theme/theme';

interface LocationPickerProps<Location> {
  locations: Location[];
  selected: { locationNameToDisplay: string } | undefined;
  placeholder: string;
  icon?: ReactNode;
  onChange: (location: Location) => void;
}

/** A picker across the whole width of a card. */
export function LocationPicker<Location extends object>({
  locations,
  selected,
  placeholder,
  icon,
  onChange,
}: LocationPickerProps<Location>) {
  return (
    <Picker
      hasIcon={icon !== undefined}
      icon={icon}
      items={locations}
      labelKey="locationNameToDisplay"
      onChange={onChange}
      selectedItemButtonStyle={styles.button}
      selectedItemButtonWidth="100%"
      selectedItemLabel={selected?.locationNameToDisplay ?? placeholder}
      selectedItemLabelStyle={!selected && styles.placeholder}
      style={styles.picker}
    />
  );
}

const styles = StyleSheet.create({
  picker: { marginVertical: 6 },
  button: { minHeight: 40 },
  placeholder: { color: colors.secondary.s600, fontFamily: textStyles.body.fontFamily },
});
