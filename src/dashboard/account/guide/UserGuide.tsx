import { type RouteProp, useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { type DashboardRoutes, navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { AccountPage } from '../AccountPage';
import { SCREEN_NAMES } from './guides';

const open = (name: string) => navigate(PAGE_NAME.userGuideTabs, { screen: { name } });

/** The list of guides. A help button names its screen's guide, which then opens on top of the list. */
export function UserGuide() {
  const { params } = useRoute<RouteProp<DashboardRoutes, 'UserGuide'>>();
  const askedFor = SCREEN_NAMES[params?.screen ?? '']?.name;
  // Not on each focus: going back to this list would open the guide again.
  useEffect(() => {
    if (askedFor) open(askedFor);
  }, [askedFor]);
  return (
    <AccountPage title="User Guide">
      <View style={styles.list}>
        {Object.values(SCREEN_NAMES).map(({ icon, name }, index) => (
          <Pressable
            accessibilityRole="button"
            key={name}
            onPress={() => open(name)}
            style={[styles.row, index > 0 && styles.divided]}
          >
            <Image accessibilityLabel="" source={icon} style={styles.icon} />
            <Text style={styles.name}>{name}</Text>
            <CaretRightIcon color={colors.secondary.s600} size={16} weight="bold" />
          </Pressable>
        ))}
      </View>
    </AccountPage>
  );
}

const styles = StyleSheet.create({
  list: { backgroundColor: colors.background.b0, borderRadius: 20, margin: 16, ...shadows.rest },
  row: { alignItems: 'center', flexDirection: 'row', gap: 14, marginHorizontal: 16, minHeight: 68 },
  divided: { borderTopColor: colors.secondary.s200, borderTopWidth: 1 },
  icon: { height: 36, width: 36 },
  name: { ...textStyles.heading, flex: 1 },
});
