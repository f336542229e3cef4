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
  /** The button shows a spinner while a request runs. */
  isBusy?: boolean;
  onButtonPress: () => void;
  onClose: () => void;
}

/** A dialog with a close button and one other button. */
export function Notice({
  isVisible,
  heading,
  children,
  buttonText,
  isBusy = false,
  onButtonPress,
  onClose,
}: NoticeProps) {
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
        disabled={isBusy}
        height={44}
        isLoading={isBusy}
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
