import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface NoticeDrawerProps {
  /** The explanation; texts inside it can be stressed. */
  children: ReactNode;
  height: number;
  isVisible: boolean;
  onClose: () => void;
  title?: string;
  hasCloseButtonAbove?: boolean;
}

/** The explanation behind a small icon. */
export function NoticeDrawer({ children, ...drawer }: NoticeDrawerProps) {
  return (
    <BottomDrawer {...drawer} hideCloseButton={!drawer.title}>
      <Text style={styles.text}>{children}</Text>
      <View style={styles.footer}>
        <OvButton
          borderRadius={25}
          height={38}
          label="Close"
          onClick={drawer.onClose}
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
    color: colors.secondary.s700,
    paddingHorizontal: 16,
    paddingVertical: 20,
  },
  footer: {
    alignItems: 'center',
    borderTopColor: colors.secondary.s200,
    borderTopWidth: 1,
    paddingVertical: 20,
  },
});
