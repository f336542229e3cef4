import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface NoticeProps {
  isVisible: boolean;
  heading: string;
  children: ReactNode;
  buttonText: string;
  onButtonPress: () => void;
  onClose: () => void;
}

/** A dialog with a cross and one button. */
export function Notice({ isVisible, heading, children, buttonText, onButtonPress, onClose }: NoticeProps) {
  return (
    <OvModal
      animationType="fade"
      closeOnOutsideClick={onClose}
      isVisible={isVisible}
      onBackdropPress={onClose}
      onClose={onClose}
      title={heading}
      titleFontSize={fontSizes.large}
      width={320}
    >
      {children}
      <OvButton
        height={44}
        label={buttonText}
        onClick={onButtonPress}
        style={styles.button}
        variant="primary"
      />
    </OvModal>
  );
}

export const noticeText = {
  ...textStyles.paragraph,
  color: colors.medium_slate,
  textAlign: 'center',
} as const;

const styles = StyleSheet.create({
  button: { alignSelf: 'stretch', backgroundColor: colors.brand_base, marginTop: 20 },
});
