import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';

import { colors } from '../theme/theme';
import { growTouchArea } from '../touchArea';

interface CloseButtonViewProps {
  hideModal: () => void;
  showErrorIcon?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The content of a small message dialog: a close button, a picture of the result and the message. */
export function CloseButtonView({
  hideModal,
  showErrorIcon = false,
  containerStyle,
  children,
}: CloseButtonViewProps) {
  return (
    <View style={containerStyle}>
      <TouchableOpacity
        accessibilityLabel="Close"
        accessibilityRole="button"
        hitSlop={growTouchArea(CROSS, CROSS)}
        onPress={() => hideModal()}
        style={styles.cross}
        testID="id-close-modal"
      >
        <XIcon color={colors.secondary.s900} size={CROSS} />
      </TouchableOpacity>
      <View style={styles.picture}>
        {showErrorIcon ? (
          <WarningCircleIcon color={colors.primary.p700} size={40} testID="error-picture" weight="fill" />
        ) : (
          <CheckCircleIcon color={colors.success.s100} size={40} testID="success-picture" weight="fill" />
        )}
      </View>
      {children}
    </View>
  );
}

const CROSS = 20;

const styles = StyleSheet.create({
  cross: { alignSelf: 'flex-end' },
  picture: { alignItems: 'center', paddingBottom: 8 },
});
