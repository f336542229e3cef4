import { XIcon } from 'phosphor-react-native/src/icons/X';
import type { ReactNode } from 'react';
import {
  type DimensionValue,
  type ModalProps,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedStyle, useReducedMotion } from 'react-native-reanimated';

import { BUTTON_TYPES, OvButton } from '../buttons/OvButton';
import { Text } from '../Text';
import { colors, fontSizes, shadows, textStyles } from '../theme/theme';
import { Overlay } from './Overlay';
import { OverlayBody } from './OverlayBody';
import { type OverlayScene, useOverlayScene } from './overlayMotion';
import { useKeyboardOverlap } from './useKeyboardOverlap';

interface CardProps {
  /** Called only by the close button. */
  onClose?: () => void;
  hideCloseButton?: boolean;
  title?: string;
  titleFontSize?: number;
  width?: DimensionValue;
  height?: DimensionValue;
  alignItems?: ViewStyle['alignItems'];
  animationType?: ModalProps['animationType'];
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

interface OvModalProps extends CardProps {
  isVisible?: boolean;
  /** What a screen reader calls the dialog when it shows no title. */
  label?: string;
  /** Called by the hardware back button and Escape. */
  onBackdropPress?: () => void;
  closeOnOutsideClick?: () => void;
  /** Called when a link opens another screen. Without it, `onBackdropPress` is called. */
  onLinkOpened?: () => void;
  /** False hides the screen behind. */
  transparent?: boolean;
}

/** A dialog card in the middle of the dimmed screen. Each way to close it works only when its handler is given. */
export function OvModal({
  isVisible = true,
  onBackdropPress,
  closeOnOutsideClick,
  onLinkOpened,
  transparent = true,
  label,
  ...card
}: OvModalProps) {
  return (
    <Overlay
      isVisible={isVisible}
      label={label ?? card.title}
      onLinkOpened={onLinkOpened}
      onPressOutside={closeOnOutsideClick}
      onRequestClose={onBackdropPress}
      style={[styles.centre, !transparent && styles.opaque]}
    >
      <Card {...card} />
    </Overlay>
  );
}

function Card({
  onClose,
  hideCloseButton = false,
  title = '',
  titleFontSize = fontSizes.default,
  width = '90%',
  height,
  alignItems = 'center',
  animationType = 'slide',
  style,
  children,
}: CardProps) {
  const scene = useOverlayScene();
  const screenHeight = scene.height;
  const { width: screenWidth } = useWindowDimensions();
  const entrance = useCardEntrance(scene, animationType);
  const keyboard = useKeyboardOverlap(screenHeight);
  return (
    <Animated.View
      style={[
        styles.card,
        { height, marginBottom: keyboard, maxHeight: screenHeight - keyboard - 2 * FROM_EDGE },
        { maxWidth: screenWidth - 2 * FROM_EDGE, width },
        style,
        entrance,
      ]}
    >
      {!hideCloseButton && (
        // The whole corner takes the tap, but screen readers and keys find only the close button in it.
        <Pressable
          accessible={false}
          hitSlop={20}
          onPress={() => onClose?.()}
          style={styles.closeRow}
          tabIndex={-1}
        >
          <OvButton
            accessibilityLabel="Close"
            height={20}
            onClick={() => onClose?.()}
            style={styles.closeButton}
            variant={BUTTON_TYPES.icon}
            width={20}
          >
            <XIcon color={colors.secondary.s900} size={20} />
          </OvButton>
        </Pressable>
      )}
      {title !== '' && (
        <Text accessibilityRole="header" style={[styles.title, { fontSize: titleFontSize }]}>
          {title}
        </Text>
      )}
      <OverlayBody contentContainerStyle={[styles.content, { alignItems }]}>{children}</OverlayBody>
    </Animated.View>
  );
}

function useCardEntrance({ opening, height }: OverlayScene, animationType: ModalProps['animationType']) {
  const isStill = useReducedMotion();
  return useAnimatedStyle(() => {
    if (animationType === 'none') return {};
    if (animationType === 'fade' || isStill) return { opacity: opening.get() };
    return { transform: [{ translateY: (1 - opening.get()) * height }] };
  });
}

const FROM_EDGE = 20;

const styles = StyleSheet.create({
  centre: { alignItems: 'center', justifyContent: 'center' },
  opaque: { backgroundColor: colors.background.b50 },
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 20,
    paddingTop: 16,
    zIndex: 1,
    ...shadows.float,
  },
  closeRow: { alignItems: 'flex-end', cursor: 'auto', paddingHorizontal: 16 },
  closeButton: { borderWidth: 0 },
  title: {
    ...textStyles.bold,
    color: colors.secondary.s900,
    paddingBottom: 12,
    paddingHorizontal: 28,
    paddingTop: 12,
    textAlign: 'center',
  },
  content: { paddingBottom: 28, paddingHorizontal: 28 },
});
