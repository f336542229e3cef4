/*
 * Draws the bar at the top of a screen, with a slot on each side and one of three contents in the
 * middle. Impersonation comes first, then the office with the title, then the title alone. The
 * impersonated user and the office name come from the store, so the bar follows a change without
 * new props from the screen. `HeaderButton` gives the icons in the side slots a common size and a
 * spoken name.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { ShrinkingText } from '@/ui/ShrinkingText';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { fontFamilies } from '@/ui/theme/theme';
import { selectLocation } from '../state/app/header';
import { useLegacySelector } from '../state/store';

/**
 * Opens the profile inside the modal navigator. It needs no navigation prop, so it can also be
 * called outside a screen.
 */
export const openDrawer = () => navigate('Modal', { screen: 'Profile' });

interface HeaderBarProps {
  /**
   * With an empty title, the plain bar has no heading element at all, so a screen reader doesn't
   * stop at an empty one.
   */
  title: string;
  /**
   * Both sides must be given, but null is allowed. An empty side keeps its width of 56, which
   * holds the title in the centre of the bar.
   */
  left: ReactNode;
  right: ReactNode;
  /** Puts the chosen Pantrio office above the title. */
  showsLocation?: boolean;
  /** For the splash, when no user has loaded yet. */
  hidesImpersonation?: boolean;
}

/** The bar at the top of a screen. While staff act as another user, it shows that user instead of the title. */
export function HeaderBar({ hidesImpersonation, left, right, showsLocation, title }: HeaderBarProps) {
  const { isImpersonating, name } = useLegacySelector((state) => state.impersonate);
  // This one value decides both the colour of the bar and its text, so the two can't disagree.
  const showsImpersonation = isImpersonating && !hidesImpersonation;
  return (
    <View style={[styles.bar, showsImpersonation && styles.impersonatingBar]}>
      <View style={styles.side}>{left}</View>
      <View style={styles.middle}>
        {showsImpersonation ? (
          <ShrinkingText accessibilityRole="header" style={[styles.title, styles.impersonatingTitle]}>
            {`Impersonating ${name}`}
          </ShrinkingText>
        ) : showsLocation ? (
          <LocationName title={title} />
        ) : (
          title !== '' && (
            <Text accessibilityRole="header" numberOfLines={1} style={[styles.title, styles.onlyTitle]}>
              {title}
            </Text>
          )
        )}
      </View>
      <View style={styles.side}>{right}</View>
    </View>
  );
}

function LocationName({ title }: { title: string }) {
  // Without a chosen office the name is empty, but the button and the title below it remain. The
  // office is the one for Pantrio, even if another product is active.
  const locationName = useLegacySelector((state) => selectLocation(state, 'pantrio')?.name ?? '');
  return (
    <TouchableOpacity
      accessibilityHint="Opens the menu"
      accessibilityRole="button"
      onPress={openDrawer}
      style={styles.location}
    >
      <Text ellipsizeMode="middle" numberOfLines={1} style={styles.locationName}>
        {locationName}
      </Text>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </TouchableOpacity>
  );
}

interface HeaderButtonProps {
  /**
   * Read out by screen readers in place of the children, which may be an icon without any text.
   */
  label: string;
  onPress: () => void;
  testID?: string;
  children: ReactNode;
}

export function HeaderButton({ children, label, onPress, testID }: HeaderButtonProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole="button"
      onPress={onPress}
      style={styles.button}
      testID={testID}
    >
      {children}
    </TouchableOpacity>
  );
}

/**
 * Later styles in a list win: `title` sets a size of 13, which `onlyTitle` raises to 16 and
 * `impersonatingTitle` to 20. Under an office name, the title keeps 13.
 */
const styles = StyleSheet.create({
  bar: {
    backgroundColor: colors.bgUnshaded,
    borderBottomColor: colors.gray_tone,
    borderBottomWidth: 1,
    flexDirection: 'row',
    minHeight: 56,
  },
  impersonatingBar: { backgroundColor: colors.impersonate },
  side: { alignItems: 'center', justifyContent: 'center', width: 56 },
  middle: { flex: 1, justifyContent: 'center' },
  button: { alignItems: 'center', height: 48, justifyContent: 'center', width: 48 },
  title: { color: '#212121', fontFamily: fontFamilies.MetricMedium, fontSize: 13, textAlign: 'center' },
  onlyTitle: { fontSize: 16 },
  impersonatingTitle: { fontSize: 20 },
  location: { alignSelf: 'center', justifyContent: 'center', maxWidth: '100%', minHeight: 48 },
  locationName: {
    color: colors.brand_base,
    fontFamily: fontFamilies.MetricSemibold,
    fontSize: 16,
    maxWidth: 250,
    textAlign: 'center',
  },
});
