import { Pressable, StyleSheet, View } from 'react-native';

import type { ImpersonationCandidate } from '@/dashboard/account/impersonation/impersonationApi';
import { OvCheckbox } from '@/ui/fields/OvCheckbox';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { CARD_GAP, MARGIN } from '../../widgets/spacing';

interface UserProps {
  item: ImpersonationCandidate;
  handleCheckbox: (id: string) => void;
}

/** A tap anywhere on the row counts. Screen readers and the keyboard find only the box. */
export function User({ handleCheckbox, item }: UserProps) {
  const choose = () => handleCheckbox(item.id);
  return (
    <Card style={[styles.card, item.isSelected && styles.selected]}>
      <Pressable accessible={false} onPress={choose} style={styles.row} tabIndex={-1}>
        <OvCheckbox
          accessibilityLabel={item.email}
          checkBoxContainerStyle={styles.checkbox}
          onTintColor={colors.lipstick}
          onValueChange={choose}
          value={item.isSelected}
        />
        <View style={styles.person}>
          <Text style={textStyles.heading}>{item.email}</Text>
          <Text style={styles.name}>{item.name}</Text>
        </View>
      </Pressable>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { borderColor: 'transparent', borderWidth: 1, marginBottom: CARD_GAP },
  selected: { borderColor: colors.lipstick },
  row: { alignItems: 'center', flexDirection: 'row', minHeight: 63, paddingHorizontal: MARGIN },
  checkbox: { flexWrap: 'nowrap', width: 34 },
  person: { flex: 1, paddingVertical: 8, rowGap: 2 },
  name: { color: colors.medium_slate },
});
