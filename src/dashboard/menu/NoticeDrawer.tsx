import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

interface NoticeDrawerProps {
  /** The explanation; texts inside it can be stressed. */
  children: ReactNode;
  height: number;
  isVisible: boolean;
  onClose: () => void;
  /** Overrides the style of a short notice. */
  textStyle?: StyleProp<TextStyle>;
  title?: string;
}

/** The explanation behind a small icon. */
export function NoticeDrawer({ children, height, isVisible, onClose, textStyle, title }: NoticeDrawerProps) {
  return (
    <BottomDrawer
      dividerColor={colors.secondary.s200}
      dividerWidth={title ? 1 : 0}
      height={height}
      isVisible={isVisible}
      onClose={onClose}
      title={title}
      titleFontSize={fontSizes.large}
    >
      <Text style={[styles.text, textStyle]}>{children}</Text>
      <View style={styles.footer}>
        <OvButton
          borderRadius={25}
          height={38}
          label="Close"
          onClick={onClose}
          variant={BUTTON_TYPES.primary}
          width={106}
        />
      </View>
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  text: {
    ...textStyles.paragraph,
    alignSelf: 'center',
    color: colors.secondary.s700,
    maxWidth: 260,
    paddingVertical: 20,
    textAlign: 'center',
  },
  footer: {
    alignItems: 'center',
    borderTopColor: colors.secondary.s200,
    borderTopWidth: 1,
    paddingVertical: 20,
  },
});
