import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { type ReactNode, useEffect, useRef } from 'react';
import { Pressable, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { ShrinkingText } from '../ShrinkingText';
import { getFontSize } from '../theme/sizing';
import { colors, shadows, textStyles } from '../theme/theme';

const SLIDE_MS = 300;
const OPTION_HEIGHT = 34;
/** Space between the sliding background and the track's ends. */
const EDGE = 2;

export interface ToggleSwitchItem {
  id: number | string;
  label: string;
  activeStateBackgroundColor?: string;
}

interface ToggleSwitchProps {
  /** The left and the right option. */
  switchItemsData: readonly ToggleSwitchItem[];
  selectedItem: ToggleSwitchItem['id'] | null;
  /** Called on every press; the parent changes the selected option. */
  toggleSwitch: () => void;
  width?: number;
  /** The width of the active option. */
  toggleWidth?: number;
  inactiveToggleOptionWidth?: number;
  activeOptionHeight?: number;
  backgroundColor?: string;
  innerContainerPadding?: number;
  optionContainerPadding?: number;
  hasIcons?: boolean;
  Icon1?: ReactNode;
  Icon2?: ReactNode;
  icon1ContainerStyle?: StyleProp<ViewStyle>;
  icon2ContainerStyle?: StyleProp<ViewStyle>;
  showIcon2AfterLabel?: boolean;
  showLabel?: boolean;
  leftToggleLabelStyle?: StyleProp<TextStyle>;
  rightToggleLabelStyle?: StyleProp<TextStyle>;
  /** Hides both labels. */
  onlyShowActiveLabel?: boolean;
  showBoxShadowForActiveOption?: boolean;
  showCheckIconForActiveOption?: boolean;
}

/** A switch between two options. A press anywhere selects the other one. */
export function ToggleSwitch({
  switchItemsData,
  selectedItem,
  toggleSwitch,
  width = 200,
  toggleWidth = 100,
  inactiveToggleOptionWidth = 50,
  activeOptionHeight = 39,
  backgroundColor = colors.secondary.s100,
  innerContainerPadding = 4,
  optionContainerPadding = 0,
  hasIcons = true,
  Icon1,
  Icon2,
  icon1ContainerStyle,
  icon2ContainerStyle,
  showIcon2AfterLabel = false,
  showLabel = true,
  leftToggleLabelStyle,
  rightToggleLabelStyle,
  onlyShowActiveLabel = false,
  showBoxShadowForActiveOption = false,
  showCheckIconForActiveOption = false,
}: ToggleSwitchProps) {
  const [left, right] = switchItemsData;
  const isLeftActive = selectedItem === left?.id;
  const isRightActive = selectedItem === right?.id;
  const [active, other] = isLeftActive ? [left, right] : [right, left];
  const { slideTo, slide } = useSlide(isLeftActive ? 0 : 1, width - toggleWidth - 2 * EDGE);

  const press = () => {
    // The animation starts before the parent's work, so that the press has an immediate effect.
    slideTo(isLeftActive ? 1 : 0);
    toggleSwitch();
  };
  const hasLabels = showLabel && !onlyShowActiveLabel;
  const optionStyle = (isActive: boolean): StyleProp<ViewStyle> => [
    styles.option,
    { paddingTop: optionContainerPadding },
    isActive ? { width: toggleWidth - 4 } : { flexGrow: 1, width: inactiveToggleOptionWidth - 4 },
  ];
  const secondIcon = hasIcons && <View style={[styles.icon, icon2ContainerStyle]}>{Icon2}</View>;
  return (
    <Pressable
      accessibilityLabel={
        hasLabels
          ? `${left?.label}/${right?.label}: ${active?.label} selected`
          : `${active?.label} selected, switch to ${other?.label}`
      }
      accessibilityRole="button"
      hitSlop={4}
      onPress={press}
      style={[styles.control, { width }]}
    >
      <View
        style={[
          styles.track,
          { backgroundColor, borderRadius: width / 2, paddingVertical: innerContainerPadding },
        ]}
      >
        <Animated.View
          style={[
            styles.background,
            showBoxShadowForActiveOption && shadows.touch,
            {
              backgroundColor: active?.activeStateBackgroundColor ?? colors.background.b0,
              borderRadius: activeOptionHeight / 2,
              height: activeOptionHeight,
              top: innerContainerPadding + (OPTION_HEIGHT - activeOptionHeight) / 2,
              width: toggleWidth,
            },
            slide,
          ]}
        />
        <View style={optionStyle(isLeftActive)}>
          {hasIcons && <View style={[styles.icon, icon1ContainerStyle]}>{Icon1}</View>}
          {hasLabels && <Label isActive={isLeftActive} style={leftToggleLabelStyle} text={left?.label} />}
          <ToggleCheckIcon isShown={showCheckIconForActiveOption && isLeftActive} />
        </View>
        <View style={optionStyle(isRightActive)}>
          <ToggleCheckIcon isShown={showCheckIconForActiveOption && isRightActive} />
          {!showIcon2AfterLabel && secondIcon}
          {hasLabels && <Label isActive={isRightActive} style={rightToggleLabelStyle} text={right?.label} />}
          {showIcon2AfterLabel && secondIcon}
        </View>
      </View>
    </Pressable>
  );
}

/**
 * Position of the background between the left end (0) and the right end (1). It follows the selection, also when that
 * changes without a press.
 */
function useSlide(selectedEnd: 0 | 1, distance: number) {
  const position = useSharedValue<number>(selectedEnd);
  const target = useRef(selectedEnd);
  const slideTo = (end: 0 | 1) => {
    if (target.current === end) return;
    target.current = end;
    position.set(withTiming(end, { duration: SLIDE_MS }));
  };
  useEffect(() => slideTo(selectedEnd));
  const slide = useAnimatedStyle(
    () => ({ transform: [{ translateX: position.get() * distance }] }),
    [distance],
  );
  return { slideTo, slide };
}

interface LabelProps {
  text: string | undefined;
  isActive: boolean;
  style: StyleProp<TextStyle>;
}

function Label({ text, isActive, style }: LabelProps) {
  return <ShrinkingText style={[styles.label, isActive && styles.activeLabel, style]}>{text}</ShrinkingText>;
}

function ToggleCheckIcon({ isShown }: { isShown: boolean }) {
  return isShown ? <CheckIcon color={colors.secondary.s900} size={14} weight="bold" /> : null;
}

const styles = StyleSheet.create({
  control: { borderRadius: 36, justifyContent: 'center', minHeight: 36 },
  track: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 4,
  },
  background: { left: EDGE, position: 'absolute' },
  option: {
    alignItems: 'center',
    borderRadius: OPTION_HEIGHT / 2,
    columnGap: 6,
    flexDirection: 'row',
    height: OPTION_HEIGHT,
    justifyContent: 'center',
  },
  icon: { height: 36, justifyContent: 'center' },
  label: { color: colors.secondary.s500, flexShrink: 1, fontSize: getFontSize() },
  activeLabel: { ...textStyles.strong, color: colors.secondary.s900 },
});
