import { StyleSheet, View } from 'react-native';

import { OvCheckbox } from '@/ui/fields/OvCheckbox';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import type { ImpersonationCandidate } from './impersonationApi';

interface UserRowProps {
  user: ImpersonationCandidate;
  handleCheckbox: (id: string) => void;
}

export function UserRow({ handleCheckbox, user }: UserRowProps) {
  return (
    <View style={styles.row}>
      <OvCheckbox
        accessibilityLabel={user.email}
        checkBoxContainerStyle={styles.checkbox}
        onCheckColor={colors.primary.p500}
        onTintColor={colors.primary.p500}
        onValueChange={() => handleCheckbox(user.id)}
        value={user.isSelected}
      />
      <View style={styles.person}>
        <Text style={textStyles.heading}>{user.email}</Text>
        <Text style={styles.name}>{user.name}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    flexDirection: 'row',
    marginHorizontal: 10,
    marginTop: 8,
    paddingRight: 16,
  },
  // As large as the checkbox's touch area, because phones ignore touches outside of the parent.
  checkbox: { alignContent: 'center', flexWrap: 'nowrap', height: 60, paddingLeft: 16, width: 50 },
  person: { flex: 1, paddingVertical: 10, rowGap: 2 },
  name: { color: colors.secondary.s600 },
});
