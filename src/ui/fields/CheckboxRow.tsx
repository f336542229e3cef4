import { Pressable, StyleSheet } from 'react-native';

import { OvCheckbox } from './OvCheckbox';

interface CheckboxRowProps {
  boxType?: 'circle';
  isChecked: boolean;
  label: string;
  onPress: () => void;
}

/** A tap anywhere on the row counts. Screen readers and the keyboard find only the box. */
export function CheckboxRow({ boxType, isChecked, label, onPress }: CheckboxRowProps) {
  return (
    <Pressable accessible={false} onPress={onPress} style={styles.row} tabIndex={-1}>
      <OvCheckbox
        boxType={boxType}
        label={label}
        labelStyle={styles.label}
        onValueChange={onPress}
        value={isChecked}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: 'center', minHeight: 44 },
  label: { marginLeft: 8 },
});
