import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { SUMMARY_ACTIVITY_NO_DATA_TEXT } from '@/core/enums';
import { formatDate } from '@/core/values/dates';
import type { Figures } from '@/dashboard/data/preferences/figures';
import {
  type Activity,
  DISLIKED_ACTIVITY,
  LIKED_ACTIVITY,
} from '@/dashboard/data/preferences/preferencesConstants';
import type { RecentItemRating } from '@/dashboard/data/preferences/preferencesRecords';
import { optimizeCloudinaryHref } from '@/dashboard/state/dishImages';
import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { CardSwitch, SWITCH_HEIGHT } from './CardSwitch';
import { AwaitedData, NoData } from './NoData';

const OPTIONS = [
  { id: LIKED_ACTIVITY, label: 'Recently Liked' },
  { id: DISLIKED_ACTIVITY, label: 'Recently Disliked' },
] as const;

const LIST_GAP = 20;

interface RecentActivityProps {
  recentItems: Figures<RecentItemRating[]>;
  selectedRecentType: Activity;
  handlerFactory: () => void;
}

/** Liked or disliked dishes, in a list that scrolls inside the page. */
export function RecentActivity({ recentItems, selectedRecentType, handlerFactory }: RecentActivityProps) {
  const maxHeight = Math.floor(useWindowDimensions().height / 3);
  if (recentItems.status !== 'ready')
    return <AwaitedData status={recentItems.status} height={SWITCH_HEIGHT + LIST_GAP + maxHeight} />;
  return (
    <>
      <CardSwitch hasThumbs onToggle={handlerFactory} options={OPTIONS} selected={selectedRecentType} />
      {recentItems.value.length > 0 ? (
        // Not virtualised, which can't be inside a scroll view of the same direction. There are 15 rows at most.
        <ScrollView
          bounces={false}
          contentContainerStyle={styles.rows}
          // The other list starts at its top.
          key={selectedRecentType}
          nestedScrollEnabled
          style={[styles.list, { maxHeight }]}
          tabIndex={0}
        >
          {recentItems.value.map((item, place) => (
            <RecentItemCard item={item} key={place} />
          ))}
        </ScrollView>
      ) : (
        <NoData text={SUMMARY_ACTIVITY_NO_DATA_TEXT} />
      )}
    </>
  );
}

function RecentItemCard({ item: { menu_item, timestamp } }: { item: RecentItemRating }) {
  return (
    <View accessible style={styles.row}>
      <RecentItemImage href={menu_item.image_url} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {menu_item.name}
        </Text>
        {timestamp ? <Text style={styles.date}>Rated: {formatDate(timestamp)}</Text> : null}
      </View>
    </View>
  );
}

const RecentItemImage = ({ href }: { href: string | null | undefined }) => (
  <Image
    isOptimized
    priority="high"
    source={{ uri: optimizeCloudinaryHref(href, { crop: 'scale', width: 360 }) }}
    style={styles.picture}
  />
);

const styles = StyleSheet.create({
  list: { marginTop: LIST_GAP },
  rows: { paddingBottom: 15, rowGap: 5 },
  row: {
    alignItems: 'center',
    borderColor: colors.secondary.s200,
    borderRadius: 14,
    borderWidth: 1,
    columnGap: 12,
    flexDirection: 'row',
    height: 60,
    paddingLeft: 3,
    paddingRight: 12,
  },
  picture: { borderRadius: 11, height: 52, width: 52 },
  texts: { flex: 1, rowGap: 2 },
  name: { ...textStyles.strong, fontSize: 15 },
  date: { ...textStyles.caption, color: colors.secondary.s600 },
});
