import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { CloseButtonView } from '@/ui/buttons/CloseButton';
import { useFade, useOverlayScene } from '@/ui/overlays/overlayMotion';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import type { AccountFailure } from '../failureMessages';
import { LinkLine } from '../LinkLine';

interface RegisterErrorViewProps extends AccountFailure {
  hideModal: () => void;
  navigateToLogin: () => void;
}

/** The card that says why the account wasn't created, for an `Overlay`. */
export function RegisterErrorView({
  errorMessage,
  hideModal,
  isLoginLinkVisible,
  navigateToLogin,
}: RegisterErrorViewProps) {
  const fade = useFade(useOverlayScene().opening);
  return (
    <Animated.View style={[styles.aboveDimming, fade]}>
      <CloseButtonView containerStyle={styles.card} hideModal={hideModal} showErrorIcon>
        <Text accessibilityRole="alert" style={[styles.message, !isLoginLinkVisible && styles.last]}>
          {errorMessage}
        </Text>
        {isLoginLinkVisible && <LinkLine clickHandler={navigateToLogin} textTwo="Login here." />}
      </CloseButtonView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  aboveDimming: { marginHorizontal: 34, zIndex: 1 },
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 6,
    minHeight: 130,
    padding: 16,
    ...shadows.float,
  },
  message: { ...textStyles.paragraph, alignSelf: 'center', maxWidth: 240, textAlign: 'center' },
  last: { marginBottom: 12 },
});
