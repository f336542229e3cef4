import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { colors } from '@/ui/theme/legacyTheme';
import { shadows } from '@/ui/theme/theme';

export interface CarouselProps {
  isPrevDisabled: boolean;
  isNextDisabled: boolean;
  onPrevClick: () => void;
  onNextClick: () => void;
}

/**
 * The arrows to the previous and the next meal. They are on either side of the meal's name, so that they cover no text.
 */
export function MealDetailsCarouselButtons({
  carousel_props,
  children,
}: {
  carousel_props: CarouselProps;
  children: ReactNode;
}) {
  const { isPrevDisabled, isNextDisabled, onPrevClick, onNextClick } = carousel_props;
  return (
    <View style={styles.row}>
      <ArrowButton
        Arrow={CaretLeftIcon}
        isDisabled={isPrevDisabled}
        label="Previous meal"
        onPress={onPrevClick}
      />
      <View style={styles.between}>{children}</View>
      <ArrowButton
        Arrow={CaretRightIcon}
        isDisabled={isNextDisabled}
        label="Next meal"
        onPress={onNextClick}
      />
    </View>
  );
}

interface ArrowButtonProps {
  Arrow: typeof CaretLeftIcon;
  label: string;
  isDisabled: boolean;
  onPress: () => void;
}

function ArrowButton({ Arrow, label, isDisabled, onPress }: ArrowButtonProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole="button"
      activeOpacity={0.6}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      onPress={() => onPress()}
      style={styles.target}
    >
      <View style={styles.disc}>
        <Arrow color={isDisabled ? colors.lighter_slate : colors.brand_base} size={18} weight="bold" />
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', alignSelf: 'stretch', columnGap: 4, flexDirection: 'row' },
  between: { flex: 1 },
  target: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  disc: {
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderRadius: 18,
    height: 35,
    justifyContent: 'center',
    width: 35,
    ...shadows.touch,
  },
});
