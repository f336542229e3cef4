import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { PixelRatio, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';

import { limitNumber } from '@/core/values/numbers';
import type { SurveyDish } from '@/dashboard/data/survey/surveyRecords';
import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors as legacyColors } from '@/ui/theme/legacyTheme';
import { addOpacityToColor, colors, shadows, textStyles } from '@/ui/theme/theme';
import { STEP_MARGIN } from '../step/SurveyStepPage';

interface RecommendeditemProps {
  item: SurveyDish;
  index: number;
  isSelected: boolean;
  setRecommendedItem: (item: SurveyDish) => void;
}

const DISC = 145;
const PICTURE = 110;
const PICTURE_WIDTH = PixelRatio.getPixelSizeForLayoutSize(120);
const GREEN = legacyColors.success;

/** One plate. The dish without an id is the empty one, which is only decoration. */
export function Recommendeditem({ item, index, isSelected, setRecommendedItem }: RecommendeditemProps) {
  const { width } = useWindowDimensions();
  // On a narrow phone the plates move outwards, or each would cover the name of the one before.
  const marginHorizontal = limitNumber(width / 2 - STEP_MARGIN - DISC, 0, 15);
  const place = [
    styles.plate,
    index % 2 === 0 && styles.right,
    index > 0 && styles.tucked,
    { marginHorizontal },
  ];
  if (!item.id) {
    return (
      <View style={place}>
        <View style={styles.emptyDisc} />
      </View>
    );
  }
  return (
    <Pressable
      accessibilityLabel={item.name}
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      onPress={() => setRecommendedItem(item)}
      style={({ pressed }) => [place, pressed && styles.pressed]}
    >
      <View style={[styles.disc, isSelected && styles.selectedDisc]}>
        <Image source={{ uri: item.imageHref }} style={styles.well} width={PICTURE_WIDTH} />
        {isSelected && <View style={styles.ring} />}
        {isSelected && <SelectedItemCheckMarkView />}
      </View>
      <Text numberOfLines={2} style={styles.name}>
        {item.name}
      </Text>
    </Pressable>
  );
}

function SelectedItemCheckMarkView() {
  return (
    <View style={styles.checkMark}>
      <CheckIcon color={GREEN} size={24} weight="bold" />
    </View>
  );
}

const circle = (size: number) => ({ borderRadius: size / 2, height: size, width: size });
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  plate: { height: DISC + 48, width: DISC },
  right: { alignSelf: 'flex-end' },
  tucked: { marginTop: -40 },
  pressed: { transform: [{ scale: 0.97 }] },
  disc: { ...circle(DISC), ...centred, ...shadows.touch, backgroundColor: colors.secondary.s50 },
  // Pale, so that the heading above this plate is readable.
  emptyDisc: { ...circle(DISC), backgroundColor: colors.secondary.s50 },
  selectedDisc: { boxShadow: `0px 4px 16px ${addOpacityToColor(GREEN, 0.4)}` },
  well: { ...circle(PICTURE), backgroundColor: colors.secondary.s100 },
  ring: { ...circle(PICTURE + 6), borderColor: GREEN, borderWidth: 4, position: 'absolute' },
  checkMark: {
    ...circle(45),
    ...centred,
    ...shadows.touch,
    backgroundColor: colors.background.b0,
    position: 'absolute',
    right: 2,
    top: 2,
  },
  name: { ...textStyles.strong, lineHeight: 18, marginTop: 10, textAlign: 'center' },
});
