import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { ListIcon } from 'phosphor-react-native/src/icons/List';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { Pressable, StyleSheet } from 'react-native';

import { LogoMark } from '@/ui/pictures/Logo';
import { colors } from '@/ui/theme/legacyTheme';
import { HeaderBar, HeaderButton, openDrawer } from './HeaderBar';
import { buildTestIdFromText } from './testIds';
import { useLogoTaps } from './useLogoTaps';

const LOGO_HEIGHT = 28;

const menuButton = (
  <HeaderButton label="Menu" onPress={openDrawer} testID="id-menu-icon">
    <ListIcon color={colors.dark_charcoal} size={26} />
  </HeaderButton>
);

interface HeaderKind {
  showsLocation?: boolean;
  hidesImpersonation?: boolean;
}

function LogoButton({ testID }: { testID: string }) {
  const handleLogoClicked = useLogoTaps();
  return (
    <Pressable
      accessibilityLabel="Orvane"
      accessibilityRole="button"
      onPress={handleLogoClicked}
      style={styles.logo}
      testID={testID}
    >
      <LogoMark height={LOGO_HEIGHT} />
    </Pressable>
  );
}

/** For pages that the drawer opens. They have the logo in place of a back button. */
export function getMainScreenOptions(title: string, kind?: HeaderKind): NativeStackNavigationOptions {
  const logo = <LogoButton testID={buildTestIdFromText(title)} />;
  return { header: () => <HeaderBar {...kind} left={logo} right={menuButton} title={title} /> };
}

export function getDetailScreenOptions(title: string, kind?: HeaderKind): NativeStackNavigationOptions {
  return {
    header: ({ back, navigation }) => (
      <HeaderBar
        {...kind}
        left={
          back && (
            // After a double tap, the screen is already closing.
            <HeaderButton label="Back" onPress={() => navigation.isFocused() && navigation.goBack()}>
              <CaretLeftIcon color={colors.brand_base} size={24} weight="bold" />
            </HeaderButton>
          )
        }
        right={menuButton}
        title={title}
      />
    ),
  };
}

/** A dish's page has no back button in its header, because it has a button of its own. */
export const itemScreenOptions: NativeStackNavigationOptions = {
  header: () => <HeaderBar left={null} right={menuButton} showsLocation title="Item Details" />,
};

export const getProfileOptions = (): NativeStackNavigationOptions => ({
  header: ({ navigation }) => (
    <HeaderBar
      left={<LogoMark height={LOGO_HEIGHT} />}
      right={
        <HeaderButton label="Close" onPress={() => navigation.isFocused() && navigation.goBack()}>
          <XIcon color={colors.dark_charcoal} size={24} />
        </HeaderButton>
      }
      title="Profile"
    />
  ),
});

const styles = StyleSheet.create({
  logo: { alignItems: 'center', height: 48, justifyContent: 'center', width: 48 },
});
