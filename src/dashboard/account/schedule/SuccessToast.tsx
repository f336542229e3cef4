import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { Toast } from '@/ui/overlays/Toast';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

const SHOWN_FOR = 3000;

interface SuccessToastContentProps {
  message: string;
  actionButtonText: string;
  onActionButtonClick: () => void;
  /** Called when the toast's time is over, or when the user leaves the screen. */
  onClose: () => void;
}

export function SuccessToast({ isVisible, ...content }: SuccessToastContentProps & { isVisible: boolean }) {
  return isVisible ? <SuccessToastContent {...content} /> : null;
}

function SuccessToastContent({
  message,
  actionButtonText,
  onActionButtonClick,
  onClose,
}: SuccessToastContentProps) {
  const close = useEffectEvent(onClose);
  useTimeInSight(true, SHOWN_FOR, onClose);
  useEffect(() => () => close(), []);
  return (
    <Toast announcement={message} backgroundColor={colors.secondary.s900} style={styles.toast}>
      <CheckCircleIcon color={colors.success.s50} size={22} weight="fill" />
      <Text style={[styles.text, styles.message]}>{message}</Text>
      <OvButton
        height={24}
        label={actionButtonText}
        labelStyle={[styles.text, styles.link]}
        onClick={onActionButtonClick}
      />
    </Toast>
  );
}

const styles = StyleSheet.create({
  // Above the Save bar: the second half of a double tap on "Save" must not follow the link.
  toast: {
    bottom: 84,
    columnGap: 8,
    left: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
    position: 'absolute',
    right: 10,
  },
  text: {
    ...textStyles.strong,
    color: colors.secondary.s0,
    fontSize: isNormalScreen ? fontSizes.small : fontSizes.xsmall,
  },
  message: { flex: 1 },
  link: { textDecorationLine: 'underline' },
});
