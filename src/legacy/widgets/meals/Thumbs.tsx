import { ThumbsDownIcon as ThumbsDownSVG } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon as ThumbsUpSVG } from 'phosphor-react-native/src/icons/ThumbsUp';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { selectedState } from '@/ui/selectedState';
import { colors } from '@/ui/theme/legacyTheme';

const SIZE = 20;

interface ThumbProps {
  /** Whether this is the chosen thumb. */
  enabled: boolean;
  greyed?: boolean;
}

function drawing({ enabled, greyed }: ThumbProps, rgb: string) {
  const color = enabled ? `rgba(${rgb}, ${greyed ? 0.5 : 1})` : colors.light_slate;
  return { color, size: SIZE, weight: 'fill' } as const;
}

const ThumbsUp = (thumb: ThumbProps) => <ThumbsUpSVG {...drawing(thumb, '38, 192, 52')} />;
const ThumbsDown = (thumb: ThumbProps) => <ThumbsDownSVG {...drawing(thumb, '227, 24, 55')} />;

/** A thumb without a button. */
export function ThumbUpOrDown({ like }: { like: boolean }) {
  return (
    <View accessibilityLabel={like ? 'Liked' : 'Disliked'} accessibilityRole="image" accessible>
      {like ? <ThumbsUp enabled /> : <ThumbsDown enabled />}
    </View>
  );
}

/** A picture of the pair, neither of them chosen. */
export function BlankThumbs() {
  return (
    <View aria-hidden style={styles.blank}>
      <ThumbsUp enabled={false} />
      <ThumbsDown enabled={false} />
    </View>
  );
}

interface ThumbsProps {
  /** True is liked, false is disliked. */
  state?: boolean | null;
  /** The name of the rated dish. Screen readers say "Like Pad Thai". */
  name?: string;
  onLike?: () => void;
  onDislike?: () => void;
  /** Draws the chosen thumb half transparent. */
  greyed?: boolean;
  /** Shows only the chosen thumb, without a button. */
  disabled?: boolean;
}

/** The buttons to rate a dish. A press on the chosen thumb calls its handler again. Each button has a size of 44. */
export function Thumbs({ state, name = '', onLike, onDislike, greyed, disabled }: ThumbsProps) {
  if (disabled) return state == null ? <View style={styles.none} /> : <ThumbUpOrDown like={state} />;
  const button = (verb: string, value: boolean) =>
    ({
      ...selectedState(state === value),
      accessibilityLabel: `${verb} ${name}`.trim(),
      accessibilityRole: 'button',
      style: styles.thumb,
    }) as const;
  return (
    <View style={styles.pair}>
      <TouchableOpacity {...button('Like', true)} onPress={() => onLike?.()}>
        <ThumbsUp enabled={state === true} greyed={greyed} />
      </TouchableOpacity>
      <TouchableOpacity {...button('Dislike', false)} onPress={() => onDislike?.()}>
        <ThumbsDown enabled={state === false} greyed={greyed} />
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  none: { height: SIZE, width: SIZE },
  blank: { columnGap: 12, flexDirection: 'row' },
  pair: { flexDirection: 'row' },
  thumb: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
});
