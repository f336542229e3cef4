import { StyleSheet } from 'react-native';

import { CustomDropDown } from '@/ui/fields/CustomDropDown';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface PeriodDropDownProps {
  periods: string[];
  /** Shown even if it isn't in `periods`. */
  value: string;
  onPick: (period: string) => void;
}

const itself = (period: string) => period;

/** Chooses a month or a range of days by its name. It takes the rest of its row's width. */
export function PeriodDropDown({ onPick, periods, value }: PeriodDropDownProps) {
  return (
    <CustomDropDown
      containerStyle={styles.container}
      data={periods}
      inputContainerStyle={styles.field}
      labelExtractor={itself}
      onChangeText={onPick}
      style={styles.text}
      value={value}
      valueExtractor={itself}
    />
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  field: {
    backgroundColor: colors.bgUnshaded,
    borderColor: colors.gray_tone,
    borderRadius: 8,
    borderWidth: 1,
    minHeight: 44,
  },
  text: { ...textStyles.strong, marginLeft: 15 },
});
