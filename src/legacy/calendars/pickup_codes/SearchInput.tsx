import { MagnifyingGlassIcon } from 'phosphor-react-native/src/icons/MagnifyingGlass';
import { SlidersHorizontalIcon } from 'phosphor-react-native/src/icons/SlidersHorizontal';
import { StyleSheet, View } from 'react-native';

import { Text, TextInput } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { IconButton } from '../../widgets/buttons/IconButton';
import { MARGIN } from '../../widgets/spacing';

const HINT = 'Search by Name, User Email, Box Label or Pickup Code';

interface SearchInputProps {
  value: string;
  onChange: (text: string) => void;
  showFilters: () => void;
}

export function SearchInput({ value, onChange, showFilters }: SearchInputProps) {
  return (
    <View style={styles.row}>
      <View style={styles.control}>
        <TextInput
          accessibilityLabel={HINT}
          autoCapitalize="none"
          autoComplete="off"
          autoCorrect={false}
          enterKeyHint="search"
          onChangeText={onChange}
          style={styles.field}
          value={value}
        />
        {/* Not the field's own placeholder, because that has only one line, which is too short on a phone. */}
        <View aria-hidden style={styles.over}>
          <MagnifyingGlassIcon color={colors.medium_slate} size={16} />
          {value === '' && <Text style={styles.hint}>{HINT}</Text>}
        </View>
      </View>
      <IconButton accessibilityLabel="Filters" onClick={showFilters} style={styles.filters}>
        <SlidersHorizontalIcon color={colors.dark_charcoal} size={22} />
      </IconButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { columnGap: 4, flexDirection: 'row', paddingLeft: MARGIN, paddingRight: 4 },
  control: { flex: 1 },
  field: {
    ...textStyles.lead,
    borderColor: colors.lighter_slate,
    borderRadius: 8,
    borderWidth: 1,
    height: 44,
    paddingLeft: 35,
    paddingRight: 12,
    paddingVertical: 0,
  },
  over: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    inset: 0,
    paddingHorizontal: 12,
    pointerEvents: 'none',
    position: 'absolute',
  },
  hint: { ...textStyles.caption, color: colors.medium_slate, flex: 1, lineHeight: 15 },
  filters: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
});
