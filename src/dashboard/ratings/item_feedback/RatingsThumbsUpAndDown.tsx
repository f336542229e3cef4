import { StyleSheet, View } from 'react-native';

import { isNormalScreen } from '@/ui/theme/sizing';
import { ThumbButton } from './ThumbButton';

interface RatingsThumbsUpAndDownProps {
  dishName?: string;
  isThumbDownActive: boolean;
  isThumbUpActive: boolean;
  isUpdating?: boolean;
  onThumbsDownClick: () => void;
  onThumbsUpClick: () => void;
}

const SIZES = isNormalScreen
  ? { button: 35, filledIcon: 18, outlinedIcon: 22 }
  : { button: 30, filledIcon: 15, outlinedIcon: 18 };

const getLook = (isActive: boolean) => ({
  iconSize: isActive ? SIZES.filledIcon : SIZES.outlinedIcon,
  isActive,
  size: SIZES.button,
});

export function RatingsThumbsUpAndDown({
  dishName,
  isThumbDownActive,
  isThumbUpActive,
  isUpdating,
  onThumbsDownClick,
  onThumbsUpClick,
}: RatingsThumbsUpAndDownProps) {
  const both = { disabled: isUpdating, dishName };
  return (
    <View style={styles.pair}>
      <ThumbButton {...both} {...getLook(isThumbDownActive)} onClick={onThumbsDownClick} />
      <ThumbButton {...both} {...getLook(isThumbUpActive)} isThumbUp onClick={onThumbsUpClick} />
    </View>
  );
}

const styles = StyleSheet.create({ pair: { flexDirection: 'row', gap: 8 } });
