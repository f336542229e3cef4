import { StyleSheet } from 'react-native';

import type { DietaryTagName } from '@/dashboard/common/tagNames';
import { PREFERENCE_SURVEY_DIETARY_TAGS as TAGS } from '@/dashboard/state/constants/menuConstants';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

/**
 * The letters in each tag's icon. Null if they are taken from the tag's name. None may be read as another tag's: "PF"
 * would stand for peanut free as well as for pork free.
 */
const DIETARY_ICONS_MAP: Partial<Record<number, string | null>> = {
  [TAGS.DAIRY_FREE]: 'DF',
  [TAGS.EGG_FREE]: 'EF',
  [TAGS.GLUTEN_FREE]: 'GF',
  [TAGS.HALAL]: 'HA',
  [TAGS.KOSHER]: 'KOS',
  [TAGS.PESCATARIAN]: 'PES',
  [TAGS.PORK_FREE]: 'PKF',
  [TAGS.SOY_FREE]: 'SYF',
  [TAGS.TREE_NUT_FREE]: 'TNF',
  [TAGS.VEGAN]: 'VG',
  363: null,
  370: null,
  628: null,
  644: null,
  657: null,
};

export const hasDietaryMark = ({ id }: Pick<DietaryTagName, 'id'>) => id in DIETARY_ICONS_MAP;

/** "PNF" for "Peanut Free", "SMF" for "Sesame Free", "KT" for "Keto". */
const abbreviate = (name = '') =>
  name.replace(/^(.)(?:[aeiou]|\1)*(.?)\S*| (.)\S*/gi, '$1$2$3').toUpperCase();

interface DietaryMarkProps {
  size?: number;
  tag: DietaryTagName;
}

export const DietaryMark = ({ size = 20, tag: { id, name } }: DietaryMarkProps) => (
  <Text
    accessibilityLabel={name}
    accessibilityRole="image"
    style={[styles.mark, { height: size, lineHeight: size, minWidth: size }]}
  >
    {DIETARY_ICONS_MAP[id] ?? abbreviate(name)}
  </Text>
);

const styles = StyleSheet.create({
  mark: {
    ...textStyles.strong,
    backgroundColor: colors.success.s10,
    borderRadius: 10,
    flexShrink: 0,
    fontSize: fontSizes.xxxsmall,
    overflow: 'hidden',
    paddingHorizontal: 3,
    textAlign: 'center',
  },
});
