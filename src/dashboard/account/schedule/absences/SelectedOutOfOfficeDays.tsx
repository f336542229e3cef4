import { XIcon } from 'phosphor-react-native/src/icons/X';
import { StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import type { OutOfOfficeRange } from '@/dashboard/state/user/scheduleSettings';
import { OvButton } from '@/ui/buttons/OvButton';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface SelectedOutOfOfficeDaysProps {
  onRemove: (index: number) => void;
  outOfOfficeDays: OutOfOfficeRange[];
}

export function SelectedOutOfOfficeDays({ onRemove, outOfOfficeDays }: SelectedOutOfOfficeDaysProps) {
  if (outOfOfficeDays.length === 0) return null;
  return (
    <View style={styles.tags}>
      {outOfOfficeDays.map((item, index) => (
        <OutOfOfficeDateRangeTag
          item={item}
          key={`${index} ${item.startDate}`}
          onRemove={() => {
            onRemove(index);
            // The next tag moves under the finger, and a double tap would remove it as well.
            noteChangeUnderFinger();
          }}
        />
      ))}
    </View>
  );
}

function OutOfOfficeDateRangeTag({ item, onRemove }: { item: OutOfOfficeRange; onRemove: () => void }) {
  const start = formatDate(item.startDate, DATE_FORMATS.MMDDYYYY);
  const end = formatDate(item.endDate, DATE_FORMATS.MMDDYYYY);
  const label = start === end ? start : `${start} - ${end}`;
  return (
    <OvButton
      accessibilityLabel={`Remove ${label}`}
      childrenContainerStyle={styles.content}
      height={30}
      onClick={onRemove}
      style={styles.tag}
    >
      <Text style={textStyles.label}>{label}</Text>
      <View style={styles.cross}>
        <XIcon color={colors.secondary.s900} size={10} weight="bold" />
      </View>
    </OvButton>
  );
}

const styles = StyleSheet.create({
  // The rows' distance leaves each tag its whole touch area.
  tags: { columnGap: 8, flexDirection: 'row', flexWrap: 'wrap', marginTop: 16, rowGap: 14 },
  tag: { backgroundColor: colors.secondary.s100, borderRadius: 15, paddingLeft: 12, paddingRight: 5 },
  content: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  cross: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s300,
    borderRadius: 10,
    borderWidth: 1,
    height: 20,
    justifyContent: 'center',
    width: 20,
  },
});
