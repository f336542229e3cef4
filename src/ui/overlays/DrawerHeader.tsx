import { XIcon } from 'phosphor-react-native/src/icons/X';
import { StyleSheet, View } from 'react-native';

import { OvButton } from '../buttons/OvButton';
import { BackArrow } from '../pictures/BackArrow';
import { Text } from '../Text';
import { colors, textStyles } from '../theme/theme';

interface DrawerHeaderProps {
  title: string;
  onBack?: () => void;
  onClose?: () => void;
}

/** The first row of a drawer: either the way back or the close button, with a line below. */
export function DrawerHeader({ title, onBack, onClose }: DrawerHeaderProps) {
  return (
    <View style={styles.row}>
      {onBack && (
        <OvButton accessibilityLabel="Back" height={44} onClick={onBack} style={styles.back} width={44}>
          <BackArrow />
        </OvButton>
      )}
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {onClose && !onBack && (
        <OvButton accessibilityLabel="Close" height={44} onClick={onClose} style={styles.close} width={44}>
          <XIcon color={colors.secondary.s900} size={20} />
        </OvButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomColor: colors.secondary.s200,
    borderBottomWidth: 1,
    flexDirection: 'row',
    minHeight: 61,
    paddingBottom: 6,
    paddingHorizontal: 16,
    paddingTop: 10,
  },
  title: { ...textStyles.title, flex: 1 },
  // The icons, not their touch areas, line up with the drawer's margins.
  back: { marginLeft: -14 },
  close: { marginRight: -12 },
});
