import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';

import { selectedState } from '@/ui/selectedState';
import { colors } from '@/ui/theme/theme';
import { growTouchArea } from '@/ui/touchArea';

interface ThumbButtonProps {
  disabled?: boolean;
  dishName?: string;
  iconSize: number;
  isActive: boolean;
  /** Shows a spinner instead of the thumb. */
  isLoading?: boolean;
  isThumbUp?: boolean;
  onClick: () => void;
  size: number;
}

export function ThumbButton({
  disabled = false,
  dishName = 'this item',
  iconSize,
  isActive,
  isLoading = false,
  isThumbUp = false,
  onClick,
  size,
}: ThumbButtonProps) {
  const Thumb = isThumbUp ? ThumbsUpIcon : ThumbsDownIcon;
  const color = isActive ? colors.secondary.s0 : colors.secondary.s900;
  return (
    <Pressable
      {...selectedState(isActive)}
      accessibilityLabel={`${isThumbUp ? 'Like' : 'Dislike'} ${dishName}`}
      accessibilityRole="button"
      aria-busy={isLoading}
      disabled={disabled}
      hitSlop={growTouchArea(size, size)}
      onPress={() => onClick()}
      style={({ pressed }) => [
        styles.button,
        { height: size, width: size },
        isActive && styles.active,
        pressed && styles.pressed,
      ]}
    >
      {isLoading ? (
        <ActivityIndicator aria-hidden color={color} size="small" />
      ) : (
        <Thumb color={color} size={iconSize} weight={isActive ? 'fill' : 'regular'} />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: colors.background.b100,
    borderRadius: 20,
    justifyContent: 'center',
  },
  active: { backgroundColor: colors.secondary.s900 },
  pressed: { opacity: 0.4 },
});
