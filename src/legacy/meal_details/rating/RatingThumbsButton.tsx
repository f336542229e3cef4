import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { selectedState } from '@/ui/selectedState';
import { colors } from '@/ui/theme/legacyTheme';
import { legacyColors } from '../../widgets/legacyColors';

interface RatingThumbsButtonProps {
  /** The dish, for screen readers: "Like Pad Thai". */
  name: string;
  isPositive?: boolean | null;
  /** Shows the chosen thumb in grey, because it was given at an earlier meal. */
  isGrayed?: boolean;
  handleRatePositive: () => void;
  handleRateNegative: () => void;
}

/** Likes or dislikes a dish. A press on the chosen thumb calls its handler too. */
export function RatingThumbsButton({
  name,
  isPositive,
  isGrayed = false,
  handleRatePositive,
  handleRateNegative,
}: RatingThumbsButtonProps) {
  const both = { name, isGrayed };
  return (
    <View style={styles.pair}>
      <Thumb {...both} isChosen={isPositive === true} kind={UP} onPress={handleRatePositive} />
      <Thumb {...both} isChosen={isPositive === false} kind={DOWN} onPress={handleRateNegative} />
    </View>
  );
}

const UP = { verb: 'Like', Drawing: ThumbsUpIcon, color: colors.success, fill: 'rgba(38, 192, 52, 0.15)' };
const DOWN = {
  verb: 'Dislike',
  Drawing: ThumbsDownIcon,
  color: colors.error,
  fill: 'rgba(255, 73, 0, 0.16)',
};

interface ThumbProps {
  kind: typeof UP;
  name: string;
  isChosen: boolean;
  isGrayed: boolean;
  onPress: () => void;
}

function Thumb({ kind: { verb, Drawing, color, fill }, name, isChosen, isGrayed, onPress }: ThumbProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={`${verb} ${name}`}
      accessibilityRole="button"
      {...selectedState(isChosen)}
      onPress={() => onPress()}
    >
      {/* The touchable changes its own opacity, so the grey thumb needs a view of its own. */}
      <View
        style={[
          styles.thumb,
          isChosen && { backgroundColor: fill, borderColor: color },
          isChosen && isGrayed && styles.grayed,
        ]}
      >
        <Drawing
          color={isChosen ? color : colors.medium_slate}
          size={22}
          weight={isChosen ? 'fill' : 'regular'}
        />
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  pair: { columnGap: 6, flexDirection: 'row' },
  thumb: {
    alignItems: 'center',
    backgroundColor: legacyColors.inactiveBackground,
    borderColor: legacyColors.inactiveBackground,
    borderRadius: 8,
    borderWidth: 1,
    height: 44,
    justifyContent: 'center',
    width: 44,
  },
  grayed: { opacity: 0.3 },
});
