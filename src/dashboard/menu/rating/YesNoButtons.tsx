import type { Icon } from 'phosphor-react-native';
import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Loading } from '@/ui/surfaces/Loading';
import { OutlinedTabSelector } from '@/ui/surfaces/OutlinedTabSelector';
import { colors, textStyles } from '@/ui/theme/theme';

interface YesNoButtonsProps {
  handleNoClick: () => void;
  /** Ends when the likes are saved or refused. */
  handleYesClick: () => Promise<void>;
}

export function YesNoButtons({ handleNoClick, handleYesClick }: YesNoButtonsProps) {
  const [loading, setLoading] = useState(false);
  // A second tap can arrive before the spinner is drawn.
  const isSaving = useRef(false);
  const like = async () => {
    if (isSaving.current) return;
    isSaving.current = true;
    setLoading(true);
    await handleYesClick();
    isSaving.current = false;
    setLoading(false);
  };
  return (
    <View style={styles.pair}>
      {loading ? (
        <Loading size="small" />
      ) : (
        <>
          <OutlinedYesOrNoButtons onClick={handleNoClick} text="No" Thumb={ThumbsDownIcon} />
          <OutlinedYesOrNoButtons onClick={() => void like()} text="Yes" Thumb={ThumbsUpIcon} />
        </>
      )}
    </View>
  );
}

const OutlinedYesOrNoButtons = ({
  onClick,
  text,
  Thumb,
}: {
  onClick: () => void;
  text: string;
  Thumb: Icon;
}) => (
  <OutlinedTabSelector
    customComponent={<Thumb color={colors.secondary.s900} size={13} weight="bold" />}
    height={26}
    inactiveColor={colors.secondary.s300}
    onClick={onClick}
    style={styles.chip}
    text={text}
    textStyle={styles.label}
    width={CHIP_WIDTH}
  />
);

const CHIP_WIDTH = 58;
const GAP = 6;

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: GAP, width: 2 * CHIP_WIDTH + GAP },
  // Reversed, because `OutlinedTabSelector` draws the icon after the text.
  chip: { backgroundColor: colors.background.b0, columnGap: 4, flexDirection: 'row-reverse' },
  label: { ...textStyles.captionLabel, color: colors.secondary.s900 },
});
