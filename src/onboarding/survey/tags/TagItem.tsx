import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { StyleSheet } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

const SIDE_SPACE = 6;

/** With the space at its sides, where there is room. */
export const TAG_WIDTH = 137 + 2 * SIDE_SPACE;

interface TagItemProps {
  name: string;
  isSelected: boolean;
  onPress: () => void;
}

/** One diet or allergen. It takes half of its row, and the space around its outline takes taps too. */
export function TagItem({ name, isSelected, onPress }: TagItemProps) {
  return (
    <OvButton
      accessibilityLabel={name}
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      childrenContainerStyle={[styles.outline, isSelected && styles.selected]}
      hitSlop={0}
      onClick={() => onPress()}
      style={styles.target}
      width="50%"
    >
      {isSelected && <CheckIcon color={colors.primary.p800} size={12} weight="bold" />}
      <Text style={[styles.name, isSelected && styles.selectedName]}>{name}</Text>
    </OvButton>
  );
}

const styles = StyleSheet.create({
  target: { alignItems: 'stretch', minHeight: 44, paddingHorizontal: SIDE_SPACE, paddingVertical: 4 },
  outline: {
    alignItems: 'center',
    borderColor: colors.primary.p500,
    borderRadius: 16,
    borderWidth: 1,
    columnGap: 4,
    flexDirection: 'row',
    justifyContent: 'center',
    minHeight: 31,
    paddingHorizontal: 8,
  },
  selected: { backgroundColor: colors.secondary.s100 },
  name: { ...textStyles.label, flexShrink: 1, textAlign: 'center' },
  selectedName: { ...textStyles.strong, color: colors.primary.p800 },
});
