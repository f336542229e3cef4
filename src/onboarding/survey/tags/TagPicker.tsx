import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import { StyleSheet, View } from 'react-native';

import type { SurveyTag } from '@/dashboard/data/survey/surveyRecords';
import { OvButton } from '@/ui/buttons/OvButton';
import { Card } from '@/ui/surfaces/LegacyCard';
import { colors, textStyles } from '@/ui/theme/theme';
import { TAG_WIDTH, TagItem } from './TagItem';

/** How many tags are shown before the user asks for more. */
export const FIRST_TAGS = 8;

interface ShowMoreProps {
  showMore: boolean;
  toggleShowMore: () => void;
}

interface TagPickerProps extends ShowMoreProps {
  tags: SurveyTag[];
  selectTagItem: (id: number) => void;
  clearTags: () => void;
}

/** The diets or the allergens in two columns, under "None". */
export function TagPicker({ tags, selectTagItem, clearTags, showMore, toggleShowMore }: TagPickerProps) {
  return (
    <View style={[styles.area, showMore && styles.expanded]}>
      <Card style={styles.card}>
        <View style={styles.content}>
          <View style={[styles.tags, styles.none]}>
            <TagItem isSelected={!tags.some((tag) => tag.isSelected)} name="None" onPress={clearTags} />
          </View>
          <View style={styles.tags}>
            {(showMore ? tags : tags.slice(0, FIRST_TAGS)).map(({ id, isSelected, name }) => (
              <TagItem isSelected={isSelected} key={id} name={name} onPress={() => selectTagItem(id)} />
            ))}
          </View>
          <ShowMoreTextView showMore={showMore} toggleShowMore={toggleShowMore} />
        </View>
      </Card>
    </View>
  );
}

function ShowMoreTextView({ showMore, toggleShowMore }: ShowMoreProps) {
  const Arrow = showMore ? CaretUpIcon : CaretDownIcon;
  return (
    <OvButton
      aria-expanded={showMore}
      height={44}
      label={showMore ? 'Show less' : 'Show more'}
      labelStyle={styles.showMoreLabel}
      onClick={() => toggleShowMore()}
      style={styles.showMore}
    >
      <Arrow color={colors.primary.p700} size={14} weight="bold" />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  // A row, so that the card fills the width and grows with its tags.
  area: { flexDirection: 'row', minHeight: 314 },
  card: { flex: 1, marginVertical: 10 },
  expanded: { minHeight: 440 },
  content: { alignItems: 'center', flexGrow: 1, paddingBottom: 8, paddingHorizontal: 8, paddingTop: 20 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', maxWidth: 2 * TAG_WIDTH, width: '100%' },
  none: { justifyContent: 'center' },
  showMore: { columnGap: 6, flexDirection: 'row', marginTop: 'auto', paddingHorizontal: 16 },
  showMoreLabel: { ...textStyles.strong, color: colors.primary.p700 },
});
