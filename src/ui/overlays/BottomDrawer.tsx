import { XIcon } from 'phosphor-react-native/src/icons/X';
import { type ReactNode, use } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { BUTTON_TYPES, OvButton } from '../buttons/OvButton';
import { addOpacityToColor, colors, shadows } from '../theme/theme';
import { DrawerHeader } from './DrawerHeader';
import { Overlay } from './Overlay';
import { OverlayBody } from './OverlayBody';
import { useOverlayScene, useRise } from './overlayMotion';
import { useKeyboardOverlap } from './useKeyboardOverlap';

interface SheetProps {
  /** Called by the close button, a tap above the sheet, the hardware back button and Escape. */
  onClose?: () => void;
  /** Shown in the first row, beside the close button. Without a title, that button is above the sheet. */
  title?: string;
  /** For a page further inside the drawer: an arrow before the title takes the place of the close button. */
  onBack?: () => void;
  /** Shows the close button above the sheet even if the sheet has a title. */
  hasCloseButtonAbove?: boolean;
  hideCloseButton?: boolean;
  /** The minimum height. The maximum is 80 % of the screen, unless `style` sets another one. */
  height?: DimensionValue;
  width?: DimensionValue;
  /** Lifts the sheet above the keyboard. */
  avoidKeyboard?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

interface BottomDrawerProps extends SheetProps {
  /** Keep the drawer mounted and change this, so that it can animate when it closes. */
  isVisible?: boolean;
  /** Names a drawer without a title for screen readers. */
  label?: string;
  /** Called by a tap above the sheet when there is no `onClose`. */
  onBackdropPress?: () => void;
  /** For a drawer that only its own content can close. */
  ignoresBackButton?: boolean;
  /** A tap above the sheet leaves it open. */
  ignoresBackdrop?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A sheet at the bottom of the screen. Content that is too long scrolls, unless it contains its own list. */
export function BottomDrawer({
  isVisible = false,
  label,
  onBackdropPress,
  ignoresBackButton = false,
  ignoresBackdrop = false,
  containerStyle,
  ...sheet
}: BottomDrawerProps) {
  return (
    <Overlay
      isVisible={isVisible}
      label={label ?? sheet.title}
      onPressOutside={ignoresBackdrop ? undefined : (sheet.onClose ?? onBackdropPress)}
      onRequestClose={ignoresBackButton ? undefined : sheet.onClose}
      style={[styles.container, containerStyle]}
    >
      <Sheet {...sheet} />
    </Overlay>
  );
}

function Sheet({
  onClose,
  title,
  onBack,
  hasCloseButtonAbove = title === undefined,
  hideCloseButton = false,
  height = 500,
  width = '100%',
  avoidKeyboard = false,
  style,
  children,
}: SheetProps) {
  const { opening, height: screenHeight } = useOverlayScene();
  const rise = useRise(opening);
  const overlap = useKeyboardOverlap(screenHeight);
  const lift = avoidKeyboard ? overlap : 0;
  const { width: screenWidth } = useWindowDimensions();
  const insets = use(SafeAreaInsetsContext);

  const {
    alignItems,
    justifyContent,
    minHeight: least = height,
    maxHeight: greatest = '80%',
    ...box
  } = StyleSheet.flatten(style) ?? {};
  // Limited here, because the layout engine lets the minimum height win over the maximum and would push the title off
  // the screen.
  const [leastUnits = 0, greatestUnits = screenHeight] = [
    toUnits(least, screenHeight),
    toUnits(greatest, screenHeight),
  ];
  const maxHeight = Math.min(greatestUnits, screenHeight - lift - (lift > 0 ? (insets?.top ?? 0) : 0));
  const minHeight = Math.min(leastUnits, maxHeight);
  return (
    <Animated.View style={[styles.sheet, { width }, box, { marginBottom: lift, maxHeight, minHeight }, rise]}>
      {hasCloseButtonAbove && !hideCloseButton && (
        <View style={[styles.closeStrip, { width: screenWidth }]}>
          <OvButton
            accessibilityLabel="Close"
            onClick={() => onClose?.()}
            style={styles.closeButton}
            variant={BUTTON_TYPES.icon}
          >
            <XIcon color={colors.secondary.s0} size={22} />
          </OvButton>
        </View>
      )}
      {title !== undefined && (
        <DrawerHeader onBack={onBack} onClose={hasCloseButtonAbove ? undefined : onClose} title={title} />
      )}
      <OverlayBody contentContainerStyle={{ alignItems, justifyContent }}>{children}</OverlayBody>
      {lift === 0 && <View style={{ height: insets?.bottom ?? 0 }} />}
    </Animated.View>
  );
}

const toUnits = (size: ViewStyle['height'], whole: number): number | undefined => {
  if (typeof size === 'number') return size;
  return typeof size === 'string' && size.endsWith('%') ? (Number.parseFloat(size) / 100) * whole : undefined;
};

const styles = StyleSheet.create({
  container: { alignItems: 'flex-end', justifyContent: 'flex-end' },
  sheet: {
    backgroundColor: colors.background.b0,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    zIndex: 1,
    ...shadows.float,
  },
  closeStrip: { alignItems: 'center', pointerEvents: 'box-none', position: 'absolute', right: 0, top: -60 },
  closeButton: {
    backgroundColor: addOpacityToColor(colors.secondary.s900, 0.7),
    borderRadius: 25,
    borderWidth: 0,
    height: 40,
    width: 40,
  },
});
