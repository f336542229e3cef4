import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { RestrictedGuestLocationWrapper, RestrictedSubsidyBarWrapper } from '../../../widgets/accessWrappers';

interface ToggleHeaderProps {
  /** Used in the button's label for screen readers. */
  title: string;
  isExpanded: boolean;
  onExpandToggle: () => void;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * A tap anywhere on the header counts. Screen readers and the keyboard use the arrow, because the header contains other
 * buttons.
 */
export function ToggleHeader({ title, isExpanded, onExpandToggle, style, children }: ToggleHeaderProps) {
  const Caret = isExpanded ? CaretUpIcon : CaretDownIcon;
  return (
    <Pressable accessible={false} onPress={onExpandToggle} style={style} tabIndex={-1}>
      <Pressable
        accessibilityLabel={title}
        accessibilityRole="button"
        aria-expanded={isExpanded}
        onPress={onExpandToggle}
        style={styles.caret}
      >
        <Caret color={colors.dark_charcoal} size={20} />
      </Pressable>
      {children}
    </Pressable>
  );
}

/** A header's first row, with space for the arrow. */
export const TitleRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.titleRow}>{children}</View>
);

export const RedDot = () => <View style={styles.dot} />;

/** The label for the current week or day. */
export function NowPill({ label }: { label: string }) {
  return (
    <View style={styles.pill}>
      <RedDot />
      <Text style={textStyles.captionLabel}>{label}</Text>
    </View>
  );
}

/** Hidden from guests, and if the company hides how much subsidy is used. */
export function SubsidyUse({ children }: { children: ReactNode }) {
  return (
    <RestrictedSubsidyBarWrapper>
      <RestrictedGuestLocationWrapper>{() => children}</RestrictedGuestLocationWrapper>
    </RestrictedSubsidyBarWrapper>
  );
}

const styles = StyleSheet.create({
  caret: {
    alignItems: 'center',
    height: 48,
    justifyContent: 'center',
    position: 'absolute',
    right: 0,
    top: 4,
    width: 44,
    zIndex: 1,
  },
  titleRow: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginRight: 28,
    minHeight: 32,
    rowGap: 4,
  },
  dot: { backgroundColor: colors.brand_base, borderRadius: 4, height: 8, width: 8 },
  pill: {
    alignItems: 'center',
    borderColor: colors.lighter_slate,
    borderRadius: 12,
    borderWidth: 1,
    columnGap: 4,
    flexDirection: 'row',
    height: 24,
    paddingHorizontal: 8,
  },
});
