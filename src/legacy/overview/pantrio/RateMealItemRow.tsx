import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { StyleSheet, View } from 'react-native';

import { byString, sortPure } from '@/core/values/comparators';
import { useDietaryTags } from '@/dashboard/common/tagNames';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { PantrioItem } from '../../state/pantrio/pantrioRecords';
import { useLegacyDispatch } from '../../state/store';
import { rateMealItem } from '../../state/summary/pantrioSummaryOperations';
import type { SectionProps } from '../InsightSection';
import { RateDishRow } from '../rating/RateDishRow';

export function RateMealItemRow({
  item,
  mealId,
  userId,
}: SectionProps & { item: PantrioItem; mealId: number }) {
  const dispatch = useLegacyDispatch();
  return (
    <RateDishRow
      details={
        <View style={styles.details}>
          <DietaryTags tagIds={item.displayDietaryTags} />
          <View style={styles.counts}>
            <Count Icon={ThumbsUpIcon} text={`${item.savorix?.likeCount ?? 0} Likes`} />
            <Count Icon={ThumbsDownIcon} text={`${item.savorix?.dislikeCount ?? 0} Dislikes`} />
          </View>
        </View>
      }
      dish={{ product: 'pantrio', meal_id: mealId, item_id: item.id }}
      image={item.image}
      name={item.name}
      priorThumb={item.priorFeedback?.isPositive}
      rate={(isPositive) =>
        dispatch(rateMealItem({ isPositive, itemId: item.id, itemOrdered: true, mealId }))
      }
      userId={userId}
    >
      <Text numberOfLines={3} style={textStyles.heading}>
        {item.name}
      </Text>
    </RateDishRow>
  );
}

function DietaryTags({ tagIds }: { tagIds: number[] | undefined }) {
  const names = sortPure(useDietaryTags({ tagIds }), (first, second) => byString(second, first));
  return names.length > 0 && <Text style={styles.detail}>{names.join(', ')}</Text>;
}

function Count({ Icon, text }: { Icon: typeof ThumbsUpIcon; text: string }) {
  return (
    <View style={styles.count}>
      <Icon color={colors.medium_slate} size={12} weight="bold" />
      <Text style={styles.detail}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  details: { paddingRight: 12, rowGap: 2 },
  detail: { ...textStyles.caption, color: colors.medium_slate, lineHeight: 17 },
  counts: { columnGap: 10, flexDirection: 'row', flexWrap: 'wrap' },
  count: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
});
