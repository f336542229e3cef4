import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { SelectedPickupCodeUser } from '../../state/pantrio/calendar/pickupCodesSlice';
import { IconButton } from '../../widgets/buttons/IconButton';
import { MARGIN } from '../../widgets/spacing';
import type { PickupCodeView } from './usePickupCodeModalContentState';

export const TITLE = 'User Pickup Codes';

interface HeaderProps {
  hideModal: () => void;
  selectedUser: SelectedPickupCodeUser;
  showList: () => void;
  view: PickupCodeView;
}

export function Header({ hideModal, selectedUser: { userEmail, userName }, showList, view }: HeaderProps) {
  const isFiltering = view === 'filters';
  return (
    <View style={styles.row}>
      {view === 'user' ? (
        <IconButton onClick={showList} style={styles.back}>
          <View accessibilityLabel="Back" accessibilityRole="image" collapsable={false}>
            <ArrowLeftIcon color={colors.dark_charcoal} size={20} />
          </View>
          <View style={styles.person}>
            <Text numberOfLines={1} style={textStyles.subtitle}>
              {userName}
            </Text>
            {userEmail ? (
              <Text numberOfLines={1} style={styles.email}>
                {userEmail}
              </Text>
            ) : null}
          </View>
        </IconButton>
      ) : (
        <Text accessibilityRole="header" style={styles.title}>
          {isFiltering ? 'Filters' : TITLE}
        </Text>
      )}
      <IconButton
        accessibilityLabel={isFiltering ? 'Close filters' : 'Close'}
        onClick={isFiltering ? showList : hideModal}
        style={styles.close}
      >
        <XIcon color={colors.dark_charcoal} size={20} />
      </IconButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomColor: colors.gray_tone,
    borderBottomWidth: 1,
    flexDirection: 'row',
    paddingBottom: 6,
    paddingLeft: MARGIN,
    paddingRight: 4,
    paddingTop: 10,
  },
  title: { ...textStyles.title, flex: 1 },
  back: { alignItems: 'center', columnGap: 12, flex: 1, flexDirection: 'row', height: 44 },
  person: { flex: 1 },
  email: { ...textStyles.caption, color: colors.medium_slate },
  close: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
});
