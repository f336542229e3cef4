import { StyleSheet } from 'react-native';

import type { DietaryTagName } from '@/dashboard/common/tagNames';
import { PREFERENCE_SURVEY_DIETARY_TAGS as TAGS } from '@/dashboard/state/constants/menuConstants';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

/** The letters in each tag's round icon. Null if they are taken from the tag's name. */
const DIETARY_ICONS_MAP: Partial<Record<number, string | null>> = {
  [TAGS.DAIRY_FREE]: 'DF',
  [TAGS.EGG_FREE]: 'EF',
  [TAGS.GLUTEN_FREE]: 'GF',
  [TAGS.HALAL]: 'HA',
  [TAGS.KOSHER]: 'KO',
  [TAGS.PESCATARIAN]: 'PE',
  [TAGS.PORK_FREE]: 'PF',
  [TAGS.SOY_FREE]: 'SF',
  [TAGS.TREE_NUT_FREE]: 'NF',
  [TAGS.VEGAN]: 'VG',
  363: null,
  370: null,
  628: null,
  644: null,
  657: null,
};

export const hasDietaryMark = ({ id }: Pick<DietaryTagName, 'id'>) => id in DIETARY_ICONS_MAP;

/** The first letter and the next consonant. With initials, peanut free and pork free would have the same mark. */
const abbreviate = (name = '') =>
  (name.charAt(0) + name.slice(1).replace(/[aeiou]/g, '')).slice(0, 2).toUpperCase();

interface DietaryMarkProps {
  size?: number;
  tag: DietaryTagName;
}

export const DietaryMark = ({ size = 20, tag: { id, name } }: DietaryMarkProps) => (
  <Text
    accessibilityLabel={name}
    accessibilityRole="image"
    style={[styles.mark, { height: size, lineHeight: size, width: size }]}
  >
    {DIETARY_ICONS_MAP[id] ?? abbreviate(name)}
  </Text>
);

const styles = StyleSheet.create({
  mark: {
    ...textStyles.strong,
    backgroundColor: colors.success.s10,
    borderRadius: 10,
    fontSize: fontSizes.xxxsmall,
    overflow: 'hidden',
    textAlign: 'center',
  },
});
