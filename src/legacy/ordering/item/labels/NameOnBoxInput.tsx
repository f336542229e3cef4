import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useId } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { Text, TextInput } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

const NAME_TOO_SHORT = 'Name must be at least 2 non space characters';

interface NameOnBoxInputProps {
  /** The first box is 1. */
  boxNumber: number;
  handleNameOnBoxInputChange: (name: string) => void;
  handleRemoveNameOnBoxField: () => void;
  isLocked: boolean;
  isRemoveDisabled: boolean;
  nameOnBox: string;
  /** Returns true if the name is invalid. */
  validateInput: (name: string) => boolean;
}

/** The name on one box, and the button that removes this box from the order. */
export function NameOnBoxInput({
  boxNumber,
  handleNameOnBoxInputChange,
  handleRemoveNameOnBoxField,
  isLocked,
  isRemoveDisabled,
  nameOnBox,
  validateInput,
}: NameOnBoxInputProps) {
  const errorId = useId();
  const isInvalid = !isLocked && validateInput(nameOnBox);
  const ariaProps = { 'aria-describedby': isInvalid ? errorId : undefined, 'aria-invalid': isInvalid };
  return (
    <View style={styles.control}>
      <View style={[styles.line, isInvalid && styles.invalid]}>
        <TextInput
          {...ariaProps}
          accessibilityHint={isInvalid ? NAME_TOO_SHORT : undefined}
          accessibilityLabel={`Name on box ${boxNumber}`}
          autoCapitalize="words"
          autoCorrect={false}
          editable={!isLocked}
          enterKeyHint="done"
          onChangeText={handleNameOnBoxInputChange}
          style={[styles.field, isLocked && styles.lockedField]}
          value={nameOnBox}
        />
        <Pressable
          accessibilityLabel={`Remove box ${boxNumber}`}
          accessibilityRole="button"
          disabled={isRemoveDisabled}
          onPress={() => handleRemoveNameOnBoxField()}
          style={[styles.remove, isRemoveDisabled && styles.disabled]}
        >
          <View style={styles.disc}>
            <XIcon color={colors.dark_charcoal} size={12} weight="bold" />
          </View>
        </Pressable>
      </View>
      {isInvalid && (
        <Text accessibilityRole="alert" aria-live="polite" id={errorId} style={styles.error}>
          {NAME_TOO_SHORT}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  control: { flex: 1 },
  line: { borderBottomColor: '#C6C9CF', borderBottomWidth: 1, flexDirection: 'row' },
  invalid: { borderBottomColor: colors.lipstick },
  field: { ...textStyles.lead, flex: 1, height: 44, minWidth: 0, paddingHorizontal: 4 },
  lockedField: { color: colors.medium_slate },
  remove: { alignItems: 'flex-end', height: 44, justifyContent: 'center', width: 44 },
  disabled: { opacity: 0.3 },
  disc: { backgroundColor: colors.gray_tone, borderRadius: 12, padding: 6 },
  error: { ...textStyles.caption, color: colors.lipstick, marginTop: 4 },
});
